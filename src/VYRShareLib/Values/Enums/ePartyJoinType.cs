namespace VYRShareLib;

/// <summary>How a player joined a party.</summary>
[WireEnum(710)]
public enum ePartyJoinType
{
    None = 0,
    Create = 1,
    CreateAndJoin = 2,
    Join = 3,
    Invited = 4,
}
