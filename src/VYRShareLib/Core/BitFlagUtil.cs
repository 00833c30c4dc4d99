using System.Numerics;

namespace VYRShareLib;

/// <summary>Flags in a 32-bit mask, by bit number.</summary>
public static class BitFlagUtil
{
    /// <summary>The length of the run of set bits that starts at bit 0.</summary>
    [PublicAPI] public static int GetFlagCount(int mask) => BitOperations.TrailingZeroCount(~mask);

    [PublicAPI] public static bool GetFlag(int mask, int bit) => (mask & (1 << bit)) != 0;

    [PublicAPI] public static int SetFlag(int mask, int bit) => mask | (1 << bit);

    [PublicAPI] public static int XORFlag(int mask, int value) => mask ^ value;

    /// <summary>Also sets the bit above each set bit, so a run of low bits grows by one: 1, 3, 7.</summary>
    [PublicAPI] public static int NextFlag(int mask) => mask | (mask << 1);
}
