namespace VYRShareLib;

/// <summary>The great alliances of guilds and characters. Records carry the number in a byte.</summary>
public enum eAllianceType
{
    None = 0,
    Coral = 1,
    Jade = 2,
    Evil = 8,
    Neutrality = 9,
    __MAX__ = 10,
}
