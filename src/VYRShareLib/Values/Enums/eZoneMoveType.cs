namespace VYRShareLib;

/// <summary>Special move within or between zones.</summary>
[WireEnum(738)]
public enum eZoneMoveType
{
    None = 0,
    NpcInZone = 1,
    ToTimeNpc = 2,
    DuneonElevator = 3,
    SiegeTeleport = 4,
    ColosseumTelport = 5,
    BossStatusBoardMove = 6,
    WorldBossRaid = 7,
}
