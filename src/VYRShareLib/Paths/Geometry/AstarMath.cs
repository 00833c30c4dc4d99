namespace VYRShareLib;

public static class AstarMath
{
    /// <summary>A bit of the mask, as 0 or 1. Numbers above 63 start again at bit 0.</summary>
    public static int Bit(ulong a, int b) => (int)((a >> (b & 63)) & 1);
}
