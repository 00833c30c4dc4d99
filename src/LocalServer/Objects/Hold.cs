using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's timed use of an object, such as gathering: when it began, and the player's position and state then.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>Metres that the player may move while using the object. Not 0, because steps from before the use may arrive late.</summary>
    const float MaxDrift = 1.5f;

    /// <summary>Whether the object was removed. Its use ends in the next server step.</summary>
    public bool IsLost { get; init; }

    /// <summary>Whether the player can go on using the object.</summary>
    public bool Lasts(Actor actor)
    {
        var hasCalmedDown = State == eCharacterState.Battle && actor.State == eCharacterState.Alive;
        return Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= MaxDrift && (actor.State == State || hasCalmedDown);
    }
}
