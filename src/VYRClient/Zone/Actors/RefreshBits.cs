namespace VYRClient;

/// <summary>Bits for what must be refreshed after an update. Its steps collect them, and each refresh runs once at the end.</summary>
public static class RefreshBits
{
    public const int Stats = 1, Buffs = 2, Billboard = 16, Name = 32, Helmet = 64, Costume = 128;
}
