using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Time on the servers' clock until which no bot asks this player anything.</summary>
    public double LeftInPeaceUntil { get; set; }

    /// <summary>Whether a bot may ask the player something: a real one who stands idle in a town.</summary>
    internal bool HasLeisure => this is { BotPlayer: null, IsInWorld: true, Deal: null, Matchmaking: null, Actor: { IsWalking: false, State: eCharacterState.Alive or eCharacterState.Ride } }
        && server.Clock.Seconds >= LeftInPeaceUntil && DungeonEntry.IsInTown(this);
}
