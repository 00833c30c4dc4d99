using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a character walk. The task succeeds even if the character does not arrive.</summary>
public abstract class iMoveTo : CharacterTask
{
    public bool waitMoveFinish = true;

    /// <summary>Comparison of the remaining distance with <see cref="distance"/>. If it holds, the character has arrived.</summary>
    public CompareMethod checkType = CompareMethod.Less;
    public Parameter<float> distance = 0.1f;
    public float floatingPoint = 0.05f;
    public float limitTime = 10;
    /// <summary>Has no effect.</summary>
    public bool autoForward = true;

    Vector3 dest;

    protected abstract Vector3 Destination(Transform walker);

    protected override void OnExecute()
    {
        base.OnExecute();
        var isWalking = StartWalking(Character);
        if (!isWalking || !waitMoveFinish)
            EndAction();
    }

    protected override void OnUpdate()
    {
        var character = Character;
        if (character == null || IsInside(character) || ElapsedTime >= limitTime)
            EndAction();
    }

    bool StartWalking(ZoneCharacterControl? character)
    {
        if (character == null)
            return false;
        dest = Destination(character.Transform);
        if (ZonePlayer.Instance.GetMoveablePosition(dest) is not { } walkable)
            return false;
        if (character == ZonePlayer.Instance.PC)
            ZonePlayer.Instance.CommandMove(eMoveMethod.Long, walkable, auto: false);
        else // The server moves the character.
            SendSyncEvent(character);
        return true;
    }

    bool IsInside(ZoneCharacterControl character) => checkType.Holds(character.Transform.Position.Distance2D(dest), distance.Value, floatingPoint);
}
