/*
 * A row of display data and rewards for one party dungeon, with a single rule of its own: whether
 * death makes a player leave the party.
 */
namespace VYRShareLib;

/// <summary>A party dungeon in the list of the dungeon window.</summary>
[TableRecord]
public class PartyDungeonData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), TextKey] public virtual string? name { get; set; }
    [Index(2), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneID { get; set; }
    [Index(3), TextKey] public virtual string? desc { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual List<int>? rewardItemIDs { get; set; }
    [Index(5)] public virtual List<int>? rewardItemCounts { get; set; }
    [Index(6)] public virtual string? dungeonTexture { get; set; }
    [Index(7)] public virtual string? dungeonCardTexture { get; set; }
    [Index(8)] public virtual bool isHide { get; set; }
    [Index(9), TextKey] public virtual string? infoDesc { get; set; }
    [Index(10)] public virtual int deathPartyFlag { get; set; }

    /// <summary>
    /// Only the value 1 turns this on. The flag is an int, so 0, 2 or a negative number all give
    /// false.
    /// </summary>
    public bool IsAutoLeavePartyWhenDeadInPartyDungeon() => deathPartyFlag == 1;
}
