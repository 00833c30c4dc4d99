namespace LocalServer;

/// <summary>Something that a player has done. <see cref="PlayerEventKind"/> says what <see cref="Id"/> and <see cref="Count"/> mean.</summary>
public readonly record struct PlayerEvent(Player Player, PlayerEventKind Kind, int Id, long Count, Actor? Target);
