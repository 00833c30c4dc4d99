namespace VYRShareLib;

/// <summary>Buying back the chaotic points that killing innocent players brings.</summary>
public static class Atonement
{
    const int FreeUpToLevel = 30;

    /// <summary>How many of a character's points one recovery takes away.</summary>
    public static int Points(ConfigConstant constants, int chao) => Math.Clamp(chao, 0, constants.chaoticPointMax);

    /// <summary>What that costs in gold.</summary>
    public static long Price(ConfigConstant constants, int chao, int level) => level <= FreeUpToLevel ? 0 : (long)Points(constants, chao) * constants.chaoticPointGold;
}
