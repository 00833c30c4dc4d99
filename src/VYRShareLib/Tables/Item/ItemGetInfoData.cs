namespace VYRShareLib;

/// <summary>A source of an item, as the item's tooltip shows it.</summary>
[TableRecord]
public class ItemGetInfoData
{
    [Index(0)] public virtual int itemGetInfoGroupId { get; set; }
    [Index(1), TextKey] public virtual string? getMonsterInfo { get; set; } // monster or NPC that gives the item
    [Index(2), TextKey] public virtual string? getPositionInfo { get; set; } // location of the monster or NPC
}
