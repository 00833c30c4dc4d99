namespace VYRShareLib;

public static class AstarMath
{
    /// <summary>Returns bit <paramref name="b"/> of the mask, as 0 or 1. Bit numbers wrap around after 63.</summary>
    public static int Bit(ulong a, int b) => (int)((a >> (b & 63)) & 1);
}
