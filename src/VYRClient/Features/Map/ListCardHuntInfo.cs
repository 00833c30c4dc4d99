/*
 * Fills a list entry from a map table row: assigning mapUIData writes the same text and icon into
 * both looks, so SelectCard only has to switch which look is visible.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A destination in the list beside the map.</summary>
public class ListCardHuntInfo : UICard
{
    const string keySprSelect = "spr_select", keySprDeSelect = "spr_deselect", keyLblSlotName = "lbl_name", keyLblSlotName2 = "lbl_name2";

    public bool select;

    public MapUIData? mapUIData
    {
        get;
        set
        {
            field = value;
            SetState(value);
        }
    }

    public static ListCardHuntInfo? CreateHunInfoCard(SceneObject parent) => CardGrid.Show<ListCardHuntInfo>(parent);

    public void SelectCard(bool select)
    {
        this.select = select;
        SetVisible(keySprSelect, select);
        SetVisible(keySprDeSelect, !select);
    }

    protected override void OnInit() => SelectCard(select: false);

    void SetState(MapUIData? row)
    {
        // With null, the labels and sprites keep their previous content, although mapUIData itself
        // is already null.
        if (row is null)
            return;
        // A displayName localized as "Cave" with level 12 gives "Cave (Lv.12)".
        var name = $"{Localization.Get(row.displayName)} (Lv.{row.level})";
        var sprite = CardMapZoneIcon.SpriteOf(row.iconType);
        // Sets the name and the icon twice, for the card's normal and selected looks.
        SetLabel(keyLblSlotName, name);
        SetLabel(keyLblSlotName2, name);
        SetSprite("spr_icon1", sprite);
        SetSprite("spr_icon2", sprite);
    }
}
