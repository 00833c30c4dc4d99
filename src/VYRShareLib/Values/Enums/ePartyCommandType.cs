namespace VYRShareLib;

/// <summary>Command of a party leader.</summary>
[WireEnum(711)]
public enum ePartyCommandType
{
    KickMember = 0,
    ChiefChange = 1,
    DungeonZoneId = 2,
    PartyTypeChange = 3,
}
