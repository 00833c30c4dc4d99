namespace VYRClient;

/// <summary>What has to be shown anew. The steps of an update collect these bits, and each is carried out once at its end.</summary>
public static class RefreshBits
{
    public const int Stats = 1, Buffs = 2, Billboard = 16, Name = 32, Helmet = 64, Costume = 128;
}
