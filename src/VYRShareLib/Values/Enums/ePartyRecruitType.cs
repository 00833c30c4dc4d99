namespace VYRShareLib;

/// <summary>Purpose for which a party recruits members.</summary>
[WireEnum(666)]
public enum ePartyRecruitType
{
    None = -1,
    UIPartyNormal = 0,
    UIPartyRaid = 1,
    _MAX = 2,
}
