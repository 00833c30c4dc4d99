using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A command to the player's own character: a move, attack, skill or interaction.</summary>
public class PlayerCommand
{
    /// <summary>Seconds for which the player's next command cannot replace his queued attack, skill or interaction.</summary>
    const float ProtectedSeconds = 0.2f;

    public readonly ZCCRef targetRef = new();
    public ePlayerCommandType type;
    public eMoveMethod moveType;
    /// <summary>Destination, or the direction of a directional move.</summary>
    public Vector3 dest;
    public Skill? skill;
    /// <summary>Whether the command was given automatically, not by the player.</summary>
    public bool auto;
    public float time;
    public bool isNoLimitRange;

    public bool HasCommand() => type != ePlayerCommandType.None;
    public bool IsManualCommand() => HasCommand() && !auto;
    public bool IsAutoCommand() => HasCommand() && auto;
    public ZoneCharacterControl? GetTarget() => targetRef.Get();
    [PublicAPI] public void SetTarget(ZoneCharacterControl? target) => targetRef.Set(target);

    public void Clear()
    {
        Begin(ePlayerCommandType.None, target: null, isAuto: false);
        time = 0;
    }

    public void SetCmdMove(eMoveMethod method, Vector3 destination, bool isAuto)
    {
        Begin(ePlayerCommandType.Move, target: null, isAuto);
        moveType = method;
        dest = destination;
    }

    public void SetCmdNormalAttack(ZoneCharacterControl? target, bool isAuto) => Begin(ePlayerCommandType.Attack, target, isAuto);

    public void SetCmdSkill(Skill? usedSkill, ZoneCharacterControl? target, bool isAuto)
    {
        Begin(ePlayerCommandType.Skill, target, isAuto);
        skill = usedSkill;
    }

    public void SetCmdInteraction(ZoneCharacterControl? target, bool isAuto, bool noLimitRange)
    {
        Begin(ePlayerCommandType.Interaction, target, isAuto);
        isNoLimitRange = noLimitRange;
    }

    /// <summary>Moves the content of <paramref name="next"/> into this command, but sets <see cref="time"/> to now.</summary>
    public void TransitTo(PlayerCommand next)
    {
        Begin(next.type, next.GetTarget(), next.auto);
        moveType = next.moveType;
        dest = next.dest;
        skill = next.skill;
        isNoLimitRange = next.isNoLimitRange;
        next.Clear();
    }

    /// <summary>Whether a new command may replace this one in the queue.</summary>
    public bool CanOverwrite(bool nextIsAuto)
    {
        if (!IsManualCommand())
            return true;
        var isProtected = type != ePlayerCommandType.Move && Clock.Time - time <= ProtectedSeconds;
        return !nextIsAuto && !isProtected;
    }

    void Begin(ePlayerCommandType kind, ZoneCharacterControl? target, bool isAuto)
    {
        type = kind;
        auto = isAuto;
        time = Clock.Time;
        moveType = eMoveMethod.None;
        dest = Vector3.Zero;
        skill = null;
        isNoLimitRange = false;
        targetRef.Set(target);
    }
}
