/*
 * Mixes general phases with those of single modes, such as 17 to 20 for manors and 24 to 27 for
 * the colosseum. The numbers do not follow time: ColosseumClear is 26 but ColosseumStart is 27.
 */
namespace VYRShareLib;

/// <summary>Phase of a dungeon or battle zone.</summary>
[WireEnum(734)]
public enum eZoneState
{
    Fail = -1,
    None = 0,
    Wait = 1,
    Ready = 2,
    Start = 3,
    Active = 4,
    FloorRestart = 5,
    TimeAttack = 6,
    FloorClear = 7,
    DungeonClear = 8,
    StageClear = 9,
    TimeAdd = 10,
    AllianceBattleFieldEnd = 11,
    SiegeWarfareEnd = 12,
    DisposeWait = 13,
    Dispose = 14,
    RaidClear = 15,
    NextRaidPhase = 16,
    ManorEnter = 17,
    ManorReady = 18,
    ManorStart = 19,
    ManorEnd = 20,
    GuildRaidClear = 21,
    SiegeWarfareDefenseTimeStart = 22,
    SiegeWarfareDefenseTime = 23,
    ColosseumEnter = 24,
    ColosseumReady = 25,
    ColosseumClear = 26,
    ColosseumStart = 27,
}
