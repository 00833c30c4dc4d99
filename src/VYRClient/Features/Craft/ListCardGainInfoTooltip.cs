namespace VYRClient;

/// <summary>One source of an item, and where it is.</summary>
public class ListCardGainInfoTooltip : UICard
{
    public void SetFrom(string? monsterInfo, string? areaInfo)
    {
        SetLabel("label_monster_info", monsterInfo);
        SetLabel("label_area_info", areaInfo);
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected override void OnInit() { }
}
