namespace VYRClient;

/// <summary>Flags for the parts of a character that must be refreshed after an update.</summary>
public static class RefreshBits
{
    public const int Stats = 1, Buffs = 2, Billboard = 16, Name = 32, Helmet = 64, Costume = 128;
}
