using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The queue of one command, and the keys and the stick that fill it.</summary>
public partial class ZonePlayer
{
    const float JumpPause = 1;

    public readonly PlayerCommand cmdNext = new(), cmdCur = new();
    public eMoveController ControllerType;

    Vector3 moveDir, moveDirPrev;
    float lastTimejump;

    public void ResetCommand()
    {
        cmdCur.Clear();
        cmdNext.Clear();
        ForgetBarredWalk();
    }

    /// <summary>False when the command is not queued.</summary>
    public bool CommandMove(eMoveMethod method, Vector3 dest, bool auto)
    {
        if (!cmdNext.CanOverwrite(auto) || currentState == eState.Dead)
            return false;
        // A stick that is held asks in every frame: it would end each blow before it begins.
        if (method is eMoveMethod.Directional or eMoveMethod.Stop && !cmdCur.CanOverwrite(auto))
            return false;
        cmdNext.SetCmdMove(method, dest, auto);
        return true;
    }

    public bool CommandNormalAttack(ZoneCharacterControl? target, bool auto)
    {
        if (!CanQueueFight(auto))
            return false;
        cmdNext.SetCmdNormalAttack(target, auto);
        return true;
    }

    public bool CommandSkill(Skill? skill, ZoneCharacterControl? target, bool auto)
    {
        if (!CanQueueFight(auto))
            return false;
        cmdNext.SetCmdSkill(skill, target, auto);
        return true;
    }

    public void CommandInteraction(ZoneCharacterControl? target, bool auto, bool isNoLimitRange)
    {
        if (!cmdNext.CanOverwrite(auto) || !canInputControl || !ZoneCharacterControl.IsEnableInteraction(target)
            || currentState == eState.Dead || (auto && currentState is eState.NormalAttack or eState.UseSkill))
            return;
        cmdNext.SetCmdInteraction(target, auto, isNoLimitRange);
        ResetCurEnemy();
    }

    public void CommandJump()
    {
        if (PC == null || !Ai.CanMove() || currentState is not (eState.Idle or eState.Move or eState.Chase) || Clock.Time - lastTimejump <= JumpPause)
            return;
        PC.AnimateJump();
        lastTimejump = Clock.Time;
    }

    bool CanQueueFight(bool auto) => cmdNext.CanOverwrite(auto) && currentState is not (eState.Interaction or eState.Dead);

    void ProcessCommandKeyInput()
    {
        if (!canInputControl || GameManager.IsTyping || PopupNumberPad.TakesKeys)
            return;
        if (Input.WentDown(Key.E))
            ManualNormalAttack();
        else if (Input.WentDown(Key.Tab))
            PickNextTarget();
        else if (Input.WentDown(Key.D1))
            SelectWidgetSkill(eSkillSlot.Attack);
        else if (Input.WentDown(Key.D2))
            SelectWidgetSkill(eSkillSlot.Defense);
        else if (Input.WentDown(Key.D3))
            SelectWidgetSkill(eSkillSlot.Special);
        else if (Input.WentDown(Key.D4))
            SelectWidgetSkill(eSkillSlot.Ultimate);
        else if (Input.WentDown(Key.Space))
            CommandJump();
    }

    bool ProcessCommandMoveInput()
    {
        if (!canInputControl || cameraMain == null || cameraMain.mainCam == null)
            return false;
        var input = StickDirection ?? HeldKeys();
        var eye = cameraMain.mainCam.Transform;
        moveDir = (input.Z * eye.Forward + input.X * eye.Right).Flat();
        if (!IsZero(moveDir))
            CommandMove(eMoveMethod.Directional, moveDir, false);
        else if (!IsZero(moveDirPrev))
            CommandMove(eMoveMethod.Stop, Legs.Position, false);
        else
            return false;
        moveDirPrev = moveDir;
        Units.OnPlayerMoveKey();
        return true;

        static bool IsZero(Vector3 v) => v.LengthSquared() < 1e-10f;
    }

    static Vector3 HeldKeys()
    {
        return GameManager.IsTyping ? Vector3.Zero : new(Held(Key.D, Key.Right) - Held(Key.A, Key.Left), 0, Held(Key.W, Key.Up) - Held(Key.S, Key.Down));

        static int Held(Key letter, Key arrow) => Input.IsHeld(letter) || Input.IsHeld(arrow) ? 1 : 0;
    }
}
