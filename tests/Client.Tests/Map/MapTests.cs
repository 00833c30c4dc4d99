using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class MapTests : ZoneGame
{
    [Fact]
    public void APlaceIsSavedMarkedAndDeletedBesideTheMap()
    {
        Enter();
        Assert.True(WindowMap.Open());
        Frames(10);
        ClickText("UI_Map_Tap_Memory");
        Press("ListCardMemory00", "btn_ok", "ListCardMemory00", "btn_setFavorite");
        Assert.Equal(1, Assert.Single(FreeTeleportManager.Instance.GetFreeTeleportList()).bookmark);
        Assert.Single(WindowMap.OpenMap!.GetCardMapZoneIconList(), icon => icon.teleportSlotId == 1);
        Press("btn_delete2", "btn_ok2");
        Assert.Empty(FreeTeleportManager.Instance.GetFreeTeleportList());
    }

    [Fact]
    public void TheTeleporterSwitchesTabsAndSendsToAnotherZone()
    {
        Enter();
        UIManager.Instance.ShowUI(UIName.WINDOW_TELEPORT_PVE);
        Frames(10);
        ClickText("UITeleportPVP");
        Frames(10);
        Assert.True(Sees("Map_LawlessNote"));
        Press(PopupMenuSide.GetCardMenuSide(0)!, "btn_tab");
        Frames(10);
        Press("destination2", "btn_ok2");
        Assert.Equal(2, Assert.Single(Sent<CS_Zone_Move>()).typeValue);
    }

    [Fact]
    public void ARegionButtonShowsAnotherZoneAndFiltersHideItsMarks()
    {
        Enter();
        WindowMap.Open();
        Frames(10);
        Press(PopupMenuSide.GetCardMenuSide(0)!, "btn_tab");
        Press("btn_mapopen_has", "ListCardHuntInfo00");
        Assert.Equal(Forest, WindowMap.OpenMap!.currentZoneId);
        Assert.Contains(WindowMap.OpenMap.GetCardMapZoneIconList(), icon => icon.mapUIData?.iconType == eMapUIIconType.dungeon);
        Press("btn_check3");
        Assert.DoesNotContain(WindowMap.OpenMap.GetCardMapZoneIconList(), icon => icon.mapUIData?.iconType == eMapUIIconType.dungeon);
    }

    void Press(params string[] paths)
    {
        foreach (var path in paths)
        {
            Click(path);
            Frames(20);
        }
    }
}
