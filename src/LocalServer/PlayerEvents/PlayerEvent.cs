namespace LocalServer;

/// <summary>Something that a player has done. What the id is, stands with each kind.</summary>
public readonly record struct PlayerEvent(Player Player, PlayerEventKind Kind, int Id, long Count, Actor? Target);
