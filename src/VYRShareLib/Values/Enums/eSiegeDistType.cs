namespace VYRShareLib;

/// <summary>How a castle's tax is distributed.</summary>
[WireEnum(722)]
public enum eSiegeDistType
{
    None = -1,
    Dist_ByMonopoly = 0,
    Dist_Grade = 1,
    Dist_Uniform = 2,
    Max = 3,
}
