namespace Builder.Sound;

/// <summary>Random numbers that are the same on every machine.</summary>
sealed class SeededRandom(int seed)
{
    uint _state = (uint)seed * 2654435761 + 1013904223;

    /// <summary>Returns a number of at least 0 and less than 1.</summary>
    public double Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return _state / 4294967296.0;
    }

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>Returns a random seed for another sound.</summary>
    public int Seed() => (int)(Next() * 1e6);

    public double Noise() => Between(-1.4, 1.4);
}
