namespace Game;

/// <summary>Thrown when this user has another game open whose servers this one cannot join: it has another version, or they did not open in time.</summary>
public sealed class OtherGameException(bool isOtherVersion) : Exception(isOtherVersion ? "Another version of the game is still open" : "Another game is open, but its servers are not")
{
    public bool IsOtherVersion { get; } = isOtherVersion;
}
