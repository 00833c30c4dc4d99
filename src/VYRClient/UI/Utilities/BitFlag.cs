namespace VYRClient;

public static class BitFlag
{
    public static void Set(ref int flags, int bits) => flags |= bits;
    public static void Reset(ref int flags, int bits) => flags &= ~bits;

    /// <summary>Whether at least one of the bits is set.</summary>
    public static bool Is(int flags, int bits) => (flags & bits) != 0;
}
