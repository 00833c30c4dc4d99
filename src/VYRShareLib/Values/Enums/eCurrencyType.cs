/*
 * Gives each positive value a single bit, from Gold at 1 to SoloEventDungeonFreeTicket at 1 << 18.
 */
namespace VYRShareLib;

/// <summary>Currencies, tickets and other counted things that can be spent.</summary>
[WireEnum(671)]
public enum eCurrencyType
{
    /// <summary>
    /// The negative values are not single bits: -1 has all bits set, so a bitwise test against
    /// FreeCash matches any nonzero value.
    /// </summary>
    PaidCash = -2,
    FreeCash = -1,
    None = 0,
    Gold = 1,
    Cash = 2,
    Mileage = 4,
    SP = 8,
    RaidTicket = 16,
    RaidFreeTicket = 32,
    DungeonTicket = 64,
    DungeonFreeTicket = 128,
    TowerTicket = 256,
    TowerFreeTicket = 512,
    Vitality = 1024,
    RaidPoint = 2048,
    TutorialTicket = 4096,
    ChaoRecovery = 8192,
    GrowPoint = 16384,
    GuildRaidTicket = 32768,
    ExpRestore = 65536,
    SoloEventDungeonTicket = 131072,
    SoloEventDungeonFreeTicket = 262144,
}
