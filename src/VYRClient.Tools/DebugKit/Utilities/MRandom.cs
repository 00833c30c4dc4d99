namespace M;

/// <summary>A 48-bit linear congruential generator: the same seed gives the same numbers everywhere.</summary>
public class MRandom(long seed)
{
    const long LARGE_PRIME = 0x5DEECE66D, SMALL_PRIME = 11, Mask = (1L << 48) - 1;

    long _seed = (seed ^ LARGE_PRIME) & Mask;

    [PublicAPI]
    public int next(int bits)
    {
        _seed = (_seed * LARGE_PRIME + SMALL_PRIME) & Mask;
        return (int)(_seed >> (48 - bits));
    }

    [PublicAPI] public int nextInt() => next(32);
    [PublicAPI] public bool nextBool() => next(1) != 0;
    [PublicAPI] public float nextFloat() => next(24) / (float)(1 << 24);

    /// <summary>Returns a number from 0 up to, but excluding, <paramref name="n"/>.</summary>
    [PublicAPI]
    public int nextInt(int n)
    {
        if (n <= 0)
            throw new ArgumentOutOfRangeException(nameof(n), "n must be positive");
        if (int.IsPow2(n))
            return (int)((long)n * next(31) >> 31);
        while (true)
        {
            // Avoids modulo bias: rejects random numbers in the last, incomplete run of n values.
            var bits = next(31);
            if ((long)bits - bits % n + (n - 1) <= int.MaxValue)
                return bits % n;
        }
    }
}
