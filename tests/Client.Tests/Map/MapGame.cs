/*
 * Gives map tests a common start: EnterAndLook enters with a hero, empties the zone and opens the
 * window through Look. Map and Marks read the open window anew at each use, so they need one that
 * is open.
 */
using VYRClient;

namespace ClientTests;

/// <summary>Opens the map for a hero in a zone.</summary>
public abstract class MapGame : ItemGame
{
    protected static CardMapZone Map => WindowMap.OpenMap!;
    protected static List<CardMapZoneIcon> Marks => Map.GetCardMapZoneIconList();

    protected static List<CardMapZoneIcon> MarksWith(string sprite) =>
        Marks.FindAll(mark => mark.GetVisible("spr_icon") && mark.GetUIEventObjectMust<Engine.Sprite>("spr_icon").SpriteName == sprite);

    protected void EnterAndLook(Hero? hero = null)
    {
        Enter(hero);
        Stage.EmptyZone();
        Look();
    }

    protected void Look(WindowMap.eMapTab tab = WindowMap.eMapTab.HuntInfo)
    {
        Assert.True(WindowMap.Open());
        Frames(10);
        // HuntInfo is taken to be showing already, so only another tab needs a press.
        if (tab != WindowMap.eMapTab.HuntInfo)
            Press(PopupMenuSide.GetCardMenuSide((int)tab)!, "btn_tab");
        Frames(10);
    }

    protected void Press(params string[] paths)
    {
        foreach (var path in paths)
        {
            Click(path);
            Frames(20);
        }
    }
}
