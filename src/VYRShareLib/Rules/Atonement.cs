namespace VYRShareLib;

/// <summary>Removes chaotic points, which a character gets for killing innocent players, for gold.</summary>
public static class Atonement
{
    const int FreeUpToLevel = 30;

    /// <summary>Returns the number of chaotic points that one recovery removes.</summary>
    public static int Points(ConfigConstant constants, int chao) => Math.Clamp(chao, 0, constants.chaoticPointMax);

    /// <summary>Returns the price of one recovery in gold.</summary>
    public static long Price(ConfigConstant constants, int chao, int level) => level <= FreeUpToLevel ? 0 : (long)Points(constants, chao) * constants.chaoticPointGold;
}
