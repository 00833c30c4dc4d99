namespace VYRClient;

/// <summary>Row for one source of an item, such as a monster, with its location.</summary>
public class ListCardGainInfoTooltip : UICard
{
    public void SetFrom(string? monsterInfo, string? areaInfo)
    {
        SetLabel("label_monster_info", monsterInfo);
        SetLabel("label_area_info", areaInfo);
    }
}
