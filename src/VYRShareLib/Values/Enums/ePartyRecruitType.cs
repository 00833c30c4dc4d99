namespace VYRShareLib;

/// <summary>What a party looks for members for.</summary>
[WireEnum(666)]
public enum ePartyRecruitType
{
    None = -1,
    UIPartyNormal = 0,
    UIPartyRaid = 1,
    _MAX = 2,
}
