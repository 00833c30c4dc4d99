using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's use of an object, with his position and state at the start.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>Metres that the player may move while using the object, because earlier steps can arrive late.</summary>
    const float MaxDrift = 1.5f;

    /// <summary>Whether the object was removed. The player stops using it one server tick later.</summary>
    public bool IsLost { get; init; }

    /// <summary>Whether the player can go on using the object.</summary>
    public bool Lasts(Actor actor)
    {
        var hasCalmedDown = State == eCharacterState.Battle && actor.State == eCharacterState.Alive;
        return Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= MaxDrift && (actor.State == State || hasCalmedDown);
    }
}
