using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player is busy with an object: since when, where it stood then, and in what state.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>The last steps of the way there may be reported after it began.</summary>
    const float MaxDrift = 1.5f;

    /// <summary>A client says "somebody else was quicker" only if the object goes before the hold ends, so the end waits one step.</summary>
    public bool IsLost { get; init; }

    /// <summary>To calm down after a fight disturbs nothing.</summary>
    public bool Lasts(Actor actor)
    {
        var hasCalmedDown = State == eCharacterState.Battle && actor.State == eCharacterState.Alive;
        return Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= MaxDrift && (actor.State == State || hasCalmedDown);
    }
}
