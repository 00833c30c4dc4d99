namespace VYRClient;

/// <summary>Row for one way to get an item: the monster, NPC or object that gives it, and the location.</summary>
public class ListCardGainInfoTooltip : UICard
{
    public void SetFrom(string? monsterInfo, string? areaInfo)
    {
        SetLabel("label_monster_info", monsterInfo);
        SetLabel("label_area_info", areaInfo);
    }
}
