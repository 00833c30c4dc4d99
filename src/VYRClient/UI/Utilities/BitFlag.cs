namespace VYRClient;

public static class BitFlag
{
    [PublicAPI] public static void Set(ref int flags, int bits) => flags |= bits;
    [PublicAPI] public static void Reset(ref int flags, int bits) => flags &= ~bits;

    /// <summary>Whether at least one of the bits is set.</summary>
    [PublicAPI] public static bool Is(int flags, int bits) => (flags & bits) != 0;
}
