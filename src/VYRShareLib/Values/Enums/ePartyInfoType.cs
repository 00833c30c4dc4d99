/*
 * Starts the real changes at 0, so a default value reads as NewMemberJoined; None has to be set
 * explicitly.
 */
namespace VYRShareLib;

/// <summary>Change in a party.</summary>
[WireEnum(709)]
public enum ePartyInfoType
{
    None = -1,
    NewMemberJoined = 0,
    MemberKicked = 1,
    MemberLeave = 2,
    MemberLevelUp = 3,
    ChiefChanged = 4,
    PartyTypeChanged = 5,
    SetPrivate = 6,
    MemberZoneChange = 7,
    MemberHP = 8,
    DungeonZoneId = 9,
}
