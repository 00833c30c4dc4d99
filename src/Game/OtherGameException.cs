namespace Game;

/// <summary>Another game of this user is open, and cannot be joined: it is of another version, or its servers do not open.</summary>
public sealed class OtherGameException(bool isOtherVersion) : Exception(isOtherVersion ? "Another version of the game is still open" : "Another game is open, but its servers are not")
{
    public bool IsOtherVersion { get; } = isOtherVersion;
}
