namespace VYRClient;

public static class BitFlag
{
    public static void Set(ref int flags, int bits) => flags |= bits;
    public static void Reset(ref int flags, int bits) => flags &= ~bits;

    /// <summary>One of the bits is enough.</summary>
    public static bool Is(int flags, int bits) => (flags & bits) != 0;
}
