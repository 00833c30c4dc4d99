/*
 * Adds a party dungeon's id to the common dungeon data and uses it to look up the entry in
 * DungeonManager at each read, so no copy can go stale.
 */
namespace VYRClient;

public class UIPartyDungeonInfo(int partyDungeonID, string? nameKey, string? texName, string? descKey, int enterMinLevel, int enterMaxLevel, int dungeonType,
    int dungeonGroupId, int enterZoneId, int timeGroup, int npcZoneId, long cost, bool isHide)
    : UIDungeonInfo(nameKey, texName, descKey, enterMinLevel, enterMaxLevel, dungeonType, dungeonGroupId, enterZoneId, timeGroup, npcZoneId, cost, isHide)
{
    readonly int _partyDungeonID = partyDungeonID;

    public DungeonManager.PartyDungeonInfo partyDungeonInfo => DungeonManager.Instance.partyDungeonInfos[_partyDungeonID];
}
