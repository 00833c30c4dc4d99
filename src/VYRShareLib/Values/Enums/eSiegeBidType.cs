namespace VYRShareLib;

/// <summary>Phase of the bidding for a siege.</summary>
[WireEnum(742)]
public enum eSiegeBidType
{
    Normal = 0,
    Blind = 1,
    End = 2,
}
