namespace VYRClient;

/// <summary>How a list of music is played.</summary>
public enum BGMPlayOrder { None, RandomStart, Random }
