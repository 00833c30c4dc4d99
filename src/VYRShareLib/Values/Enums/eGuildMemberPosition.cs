namespace VYRShareLib;

/// <summary>A member's position in a guild, or how the membership ended.</summary>
[WireEnum(664)]
public enum eGuildMemberPosition
{
    None = 0,
    Master = 1,
    ViceMaster = 2,
    Manager = 4,
    Member = 5,
    WaitingJoin = 6,
    Invited = 7,
    Deleted = 8,
    Rejected = 901,
    Banished = 902,
    WaitingCancel = 903,
    InviteReject = 904,
    Secession = 905,
}
