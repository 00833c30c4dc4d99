namespace Game;

/// <summary>The servers on this machine belong to another version of the game, which is still open.</summary>
public sealed class OtherVersionException() : Exception("Another version of the game is still open");
