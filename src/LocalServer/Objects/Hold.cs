using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's timed use of an object, such as gathering: when it began, and the player's position and state then.</summary>
sealed record Hold(Actor Target, double Since, Vector3 Place, eCharacterState State)
{
    /// <summary>Metres that the player may move while he uses the object, because the report of his last steps may arrive after he began.</summary>
    const float MaxDrift = 1.5f;

    /// <summary>
    /// Whether the object was removed. Its use ends one server step later, so that the client first sees the object disappear, and shows that another player was
    /// faster.
    /// </summary>
    public bool IsLost { get; init; }

    /// <summary>Whether the player can go on using the object. Moving away or a new state interrupts him, except the change from Battle to Alive.</summary>
    public bool Lasts(Actor actor)
    {
        var hasCalmedDown = State == eCharacterState.Battle && actor.State == eCharacterState.Alive;
        return Target.IsSpawned && Vector3.Distance(actor.Position, Place) <= MaxDrift && (actor.State == State || hasCalmedDown);
    }
}
