namespace VYRShareLib;

/// <summary>Who in a party gets what is found.</summary>
[WireEnum(667)]
public enum ePartyItemDistribution
{
    None = 0,
    Sequence = 1,
    Free = 2,
    Random = 3,
}
