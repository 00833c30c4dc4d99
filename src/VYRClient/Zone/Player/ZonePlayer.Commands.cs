using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The queue of one command, and the keys and the stick that fill it.</summary>
public partial class ZonePlayer
{
    const float JumpPause = 1;

    static readonly Key[] QuickSlotKeys = [Key.D5, Key.D6, Key.D7, Key.D8];
    static readonly Key[] StepKeys = [Key.W, Key.A, Key.S, Key.D, Key.Up, Key.Left, Key.Down, Key.Right];

    public readonly PlayerCommand cmdNext = new(), cmdCur = new();
    /// <summary>The second of two skills that were pressed within one blow.</summary>
    readonly PlayerCommand _cmdInLine = new();
    public eMoveController ControllerType;

    /// <summary>Behind a window like the map one may walk, and no more.</summary>
    bool IsWorldHidden => cameraMain != null && cameraMain.mainCam != null && !cameraMain.mainCam.Enabled;

    /// <summary>Keys or the stick lead him now, and what is forward for them depends on the camera.</summary>
    public bool IsWalkedByHand => moveDirPrev != Vector3.Zero;

    Vector3 moveDir, moveDirPrev;
    float lastTimejump, _hopsUntil, _stepBegan;

    public void ResetCommand()
    {
        cmdCur.Clear();
        cmdNext.Clear();
        _cmdInLine.Clear();
    }

    /// <summary>False when the command is not queued.</summary>
    public bool CommandMove(eMoveMethod method, Vector3 dest, bool auto)
    {
        if (currentState == eState.Dead || !CanQueue(auto))
            return false;
        if (!auto && method is eMoveMethod.Directional or eMoveMethod.Stop && HasToWaitWithStep())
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
        if (!auto && IsAnotherSkillDue(skill))
        {
            _cmdInLine.SetCmdSkill(skill, target, false);
            return true;
        }
        if (!auto)
            _cmdInLine.Clear();
        cmdNext.SetCmdSkill(skill, target, auto);
        return true;
    }

    public void CommandInteraction(ZoneCharacterControl? target, bool auto, bool isNoLimitRange, Action? onPutOff = null)
    {
        if (!CanQueue(auto) || !canInputControl || !ZoneCharacterControl.IsEnableInteraction(target)
            || currentState == eState.Dead || (auto && currentState is eState.NormalAttack or eState.UseSkill))
            return;
        cmdNext.SetCmdInteraction(target, auto, isNoLimitRange);
        cmdNext.onPutOff = onPutOff;
        _interactions++;
        ResetCurEnemy();
    }

    public void CommandJump()
    {
        // The server would take it for the landing.
        if (PC == null || PC.IsFlight || !Ai.CanMove() || currentState is not (eState.Idle or eState.Move or eState.Chase) || Clock.Time - lastTimejump <= JumpPause)
            return;
        PC.AnimateJump();
        lastTimejump = Clock.Time;
        _hopsUntil = Clock.Time + JumpPause + 0.5f;
    }

    /// <summary>He has jumped a moment ago. Each jump is told once.</summary>
    public bool TakeHop()
    {
        var isHopping = Clock.Time < _hopsUntil;
        _hopsUntil = 0;
        return isHopping;
    }

    /// <summary>One that waits for the end of a blow, or is about to begin. While a skill runs the last order counts.</summary>
    bool IsAnotherSkillDue(Skill? skill) => currentState != eState.UseSkill
        && (cmdNext is { type: ePlayerCommandType.Skill, auto: false } ? cmdNext.skill != skill
            : nextState == eState.Chase && cmdCur is { type: ePlayerCommandType.Skill, auto: false } && cmdCur.skill != skill && CheckCmdRange(cmdCur));

    /// <summary>Its turn comes when the hero has done the first, or has had to leave it.</summary>
    void TakeSkillInLine()
    {
        if (_cmdInLine.HasCommand() && !cmdNext.IsManualOrder)
            cmdNext.TransitTo(_cmdInLine);
    }

    bool CanQueueFight(bool auto) => CanQueue(auto) && currentState is not (eState.Interaction or eState.Dead);

    /// <summary>The player's last order counts. Auto play fills the gaps.</summary>
    bool CanQueue(bool auto) => !auto || cmdNext.CanOverwrite(true);

    /// <summary>
    /// Keys and stick ask in every frame, and once more when they are let go. What the player has ordered since they went down comes first, and so
    /// does a skill that waits for the end of a blow.
    /// </summary>
    bool HasToWaitWithStep() => (cmdNext.IsManualOrder && (cmdNext.type == ePlayerCommandType.Skill || IsYounger(cmdNext)))
        || (cmdCur.IsManualOrder && (!cmdCur.CanOverwrite(false) || IsYounger(cmdCur)));

    bool IsYounger(PlayerCommand order) => order.givenAt >= _stepBegan;

    void ProcessCommandKeyInput()
    {
        _fightsOn &= Input.IsHeld(Key.E) && !Input.WentDown(Key.E);
        if (!canInputControl || IsWorldHidden || GameManager.IsTyping || TypedDigits.AreRead || UIManager.Instance.TalkTakesKeys || TradeTakesKeys)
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
        else if (Array.Find(QuickSlotKeys, Input.WentDown) is not Key.None and var key)
            UseQuickSlot(key - QuickSlotKeys[0]);
        else if (Input.WentDown(Key.Space) && !UIManager.Instance.IsSpaceTaken)
            CommandJump();
        else if (_fightsOn)
            FightOn();
    }

    bool ProcessCommandMoveInput()
    {
        if (!canInputControl || cameraMain == null || cameraMain.mainCam == null)
            return false;
        var input = UIManager.Instance.KeepsHero ? Vector3.Zero : StickDirection ?? HeldKeys();
        var eye = cameraMain.mainCam.Transform;
        moveDir = (input.Z * eye.Forward + input.X * eye.Right).Flat();
        if (IsZero(moveDirPrev) || Array.Exists(StepKeys, Input.WentDown))
        {
            _stepBegan = Clock.Time;
            // Whoever steps aside does not stay for a second skill.
            if (!IsZero(moveDir))
                _cmdInLine.Clear();
            if (!IsZero(moveDir) && Ai.seDisableMove != 0)
                Refuse("UIBattleMsgNoStep");
        }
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
        return GameManager.IsTyping || TradeTakesKeys ? Vector3.Zero : new(Held(Key.D, Key.Right) - Held(Key.A, Key.Left), 0, Held(Key.W, Key.Up) - Held(Key.S, Key.Down));

        static int Held(Key letter, Key arrow) => Input.IsHeld(letter) || Input.IsHeld(arrow) ? 1 : 0;
    }
}
