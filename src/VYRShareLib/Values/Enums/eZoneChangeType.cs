/*
 * Separates zone changes by cause, from party and raid moves to forced ones. The lobby has one
 * value for each direction: GoLobby for going there and LobbyToZoneEnter for coming from it.
 */
namespace VYRShareLib;

/// <summary>Why a character changes zone.</summary>
[WireEnum(702)]
public enum eZoneChangeType
{
    None = 0,
    LastPosition = 1,
    Party = 2,
    Raid = 3,
    FreeTeleport = 4,
    DungeonMatch = 5,
    BattleFieldEnd = 6,
    DungeonOpen = 7,
    TimeLimit = 8,
    GoLobby = 9,
    LobbyToZoneEnter = 10,
    QuestTeleport = 11,
    CheatZoneMove = 12,
    PKRevengeMove = 13,
    GoCity = 14,
    GuildRaid = 15,
    ManorForceMove = 16,
    SystemForceZoneMove = 17,
}
