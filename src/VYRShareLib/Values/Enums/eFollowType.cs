namespace VYRShareLib;

/// <summary>Reason to move to another player.</summary>
[WireEnum(678)]
public enum eFollowType
{
    None = 0,
    Channel = 1,
    Guild = 2,
    Friend = 3,
    PKRevenge = 4,
    PartyDugeon = 5,
    GuildMemberMove = 6,
}
