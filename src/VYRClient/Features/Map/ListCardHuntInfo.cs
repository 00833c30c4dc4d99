using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A place of a zone in the list beside its map.</summary>
public class ListCardHuntInfo : UICard
{
    public MapUIData mapUIData { get; private set; } = null!;

    public void SetState(MapUIData row)
    {
        mapUIData = row;
        SetLabel("lbl_name", $"{Localization.Get(row.displayName)} (Lv.{row.level})");
        SetSprite("spr_icon1", CardMapZoneIcon.SpriteOf(row.iconType));
    }

    public void SelectCard(bool select) => SetVisible("spr_select", select);

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
