using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One thing that the own character is to do.</summary>
public class PlayerCommand
{
    /// <summary>So long the player's own attack, skill or talk is safe from his next command.</summary>
    const float ProtectedSeconds = 0.2f;

    public readonly ZCCRef targetRef = new();
    public ePlayerCommandType type;
    public eMoveMethod moveType;
    /// <summary>For a directional move the direction.</summary>
    public Vector3 dest;
    public Skill? skill;
    /// <summary>Not the player's own doing.</summary>
    public bool auto;
    public float time;
    /// <summary>When it was given; <see cref="time"/> begins anew when its turn comes.</summary>
    public float givenAt;
    public bool isNoLimitRange;
    /// <summary>Something lay over the world already when it was given: that does not stand in its way.</summary>
    public bool wasScreenTaken;
    /// <summary>For a talk that the player has turned away from by the time he arrives.</summary>
    public Action? onPutOff;

    public bool HasCommand() => type != ePlayerCommandType.None;
    /// <summary>To a place, not just a step by keys or stick.</summary>
    public bool IsWalk => type == ePlayerCommandType.Move && moveType is eMoveMethod.Normal or eMoveMethod.Long or eMoveMethod.AutoLong;
    /// <summary>The player's own, and more than a step by keys or stick.</summary>
    public bool IsManualOrder => IsManualCommand() && (type != ePlayerCommandType.Move || IsWalk);
    public bool IsManualCommand() => HasCommand() && !auto;
    public bool IsAutoCommand() => HasCommand() && auto;
    public ZoneCharacterControl? GetTarget() => targetRef.Get();
    public void SetTarget(ZoneCharacterControl? target) => targetRef.Set(target);

    public void Clear()
    {
        Begin(ePlayerCommandType.None, null, false);
        time = 0;
    }

    public void SetCmdMove(eMoveMethod method, Vector3 destination, bool isAuto)
    {
        Begin(ePlayerCommandType.Move, null, isAuto);
        (moveType, dest) = (method, destination);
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
        (isNoLimitRange, wasScreenTaken) = (noLimitRange, UIManager.Instance.IsScreenTaken);
    }

    /// <summary>Becomes the other command, which is empty afterwards.</summary>
    public void TransitTo(PlayerCommand next)
    {
        float given = next.givenAt;
        Begin(next.type, next.GetTarget(), next.auto);
        givenAt = given;
        (moveType, dest, skill, isNoLimitRange, wasScreenTaken, onPutOff) = (next.moveType, next.dest, next.skill, next.isNoLimitRange, next.wasScreenTaken, next.onPutOff);
        next.Clear();
    }

    /// <summary>Whether a new command may take the place of this one in the queue.</summary>
    public bool CanOverwrite(bool nextIsAuto) =>
        !IsManualCommand() || (!nextIsAuto && (type == ePlayerCommandType.Move || Clock.Time - time > ProtectedSeconds));

    void Begin(ePlayerCommandType kind, ZoneCharacterControl? target, bool isAuto)
    {
        (type, auto, time, givenAt) = (kind, isAuto, Clock.Time, Clock.Time);
        (moveType, dest, skill, isNoLimitRange, wasScreenTaken, onPutOff) = (eMoveMethod.None, Vector3.Zero, null, false, false, null);
        targetRef.Set(target);
    }
}
