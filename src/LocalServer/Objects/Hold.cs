using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player is busy with an object: since when, where it stood then, and in what state.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>The last steps of the way there may be reported after it began.</summary>
    const float Sway = 1.5f;

    /// <summary>A client says "somebody else was quicker" only if the object goes before the hold ends, so the end waits one step.</summary>
    public bool IsLost { get; init; }

    /// <summary>To calm down after a fight disturbs nothing.</summary>
    public bool Lasts(Actor actor) => Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= Sway
        && (actor.State == State || (State, actor.State) is (eCharacterState.Battle, eCharacterState.Alive));
}
