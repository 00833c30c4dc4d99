using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's hold on an object: when it began, and the player's position and state then.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>Metres that the player may move, because its last steps may be reported after the hold began.</summary>
    const float MaxDrift = 1.5f;

    /// <summary>Whether the object is gone. The hold ends one step later, or else the client would not say that somebody else was quicker.</summary>
    public bool IsLost { get; init; }

    /// <summary>Whether the hold goes on. Calming down after a fight does not end it.</summary>
    public bool Lasts(Actor actor)
    {
        var hasCalmedDown = State == eCharacterState.Battle && actor.State == eCharacterState.Alive;
        return Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= MaxDrift && (actor.State == State || hasCalmedDown);
    }
}
