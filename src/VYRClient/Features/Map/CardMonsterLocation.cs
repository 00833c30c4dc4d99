/*
 * Puts two given texts into labels without storing them; Refresh does nothing, so new texts appear
 * only through another SetFrom call.
 */
namespace VYRClient;

/// <summary>A monster and the area where it lives.</summary>
public class CardMonsterLocation : UICard
{
    public void SetFrom(string? monster, string? area)
    {
        SetLabel("label_monster_info", monster);
        SetLabel("label_area_info", area);
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
