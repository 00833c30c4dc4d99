namespace VYRClient;

/// <summary>One source of an item, and where it is.</summary>
public class ListCardGainInfoTooltip : UICard
{
    public void SetFrom(string? monsterInfo, string? areaInfo)
    {
        SetLabel("label_monster_info", monsterInfo);
        SetLabel("label_area_info", areaInfo);
    }
}
