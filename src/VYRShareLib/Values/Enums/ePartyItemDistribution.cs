namespace VYRShareLib;

/// <summary>Loot rule of a party.</summary>
[WireEnum(667)]
public enum ePartyItemDistribution
{
    None = 0,
    Sequence = 1,
    Free = 2,
    Random = 3,
}
