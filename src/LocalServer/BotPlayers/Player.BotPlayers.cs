using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>When bots may again ask this player for a trade or an alliance, in seconds of the servers' clock.</summary>
    public double LeftInPeaceUntil { get; set; }

    /// <summary>Whether a bot may ask the player for a trade or an alliance.</summary>
    internal bool HasLeisure
    {
        get
        {
            if (server.Clock.Seconds < LeftInPeaceUntil || this is not { BotPlayer: null, IsInWorld: true, Deal: null, Matchmaking: null })
                return false;
            var isStanding = Actor is { IsWalking: false, State: eCharacterState.Alive or eCharacterState.Ride };
            return isStanding && DungeonEntry.IsInTown(this);
        }
    }
}
