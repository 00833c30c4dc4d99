namespace VYRShareLib;

/// <summary>How the reward of a siege is shared out.</summary>
[WireEnum(722)]
public enum eSiegeDistType
{
    None = -1,
    Dist_ByMonopoly = 0,
    Dist_Grade = 1,
    Dist_Uniform = 2,
    Max = 3,
}
