namespace VYRClient;

/// <summary>Order in which a list of music plays: as listed, from a random piece on, or shuffled.</summary>
public enum BGMPlayOrder { None, RandomStart, Random }
