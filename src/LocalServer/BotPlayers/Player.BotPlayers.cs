using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Until then, by the servers' clock, no bot comes to this player with a question of its own.</summary>
    public double LeftInPeaceUntil { get; set; }

    /// <summary>Whether one may: a real player stands about in a town.</summary>
    internal bool HasLeisure => this is { BotPlayer: null, IsInWorld: true, Deal: null, Matchmaking: null, Actor: { IsWalking: false, State: eCharacterState.Alive or eCharacterState.Ride } }
        && server.Clock.Seconds >= LeftInPeaceUntil && DungeonEntry.IsInTown(this);
}
