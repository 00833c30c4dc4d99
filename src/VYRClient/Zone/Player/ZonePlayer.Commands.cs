using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Queues commands for the player's character, and reads the keys and the joystick.
public partial class ZonePlayer
{
    const float JumpPause = 1;

    static readonly Key[] QuickSlotKeys = [Key.D5, Key.D6, Key.D7, Key.D8];
    static readonly Key[] MoveKeys = [Key.W, Key.A, Key.S, Key.D, Key.Up, Key.Left, Key.Down, Key.Right];

    public readonly PlayerCommand cmdNext = new(), cmdCur = new();
    public eMoveController ControllerType;

    bool IsWorldHidden => cameraMain != null && cameraMain.mainCam != null && !cameraMain.mainCam.Enabled;

    Vector3 moveDir, moveDirPrev;
    float lastTimejump;
    /// <summary>Start time of the current movement input. Each newly pressed movement key starts a new one.</summary>
    float _moveInputBegan;

    /// <summary>Whether the movement keys are still held from the last zone.</summary>
    bool _hasKeysFromLastZone = true;

    public void ResetCommand()
    {
        cmdCur.Clear();
        cmdNext.Clear();
    }

    /// <returns>false if the character is dead, or if the command already in the queue must stay</returns>
    public bool CommandMove(eMoveMethod method, Vector3 dest, bool auto)
    {
        if (!cmdNext.CanOverwrite(auto) || currentState == eState.Dead)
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
        var isBusy = currentState is eState.NormalAttack or eState.UseSkill or eState.Dead;
        if (isBusy || !canInputControl || !cmdNext.CanOverwrite(auto) || !ZoneCharacterControl.IsEnableInteraction(target))
            return;
        cmdNext.SetCmdInteraction(target, auto, isNoLimitRange);
        ResetCurEnemy();
    }

    public void CommandJump()
    {
        // Prevents jumps during a flight, because LocomotionHandler would report them to the server as the landing.
        if (PC == null || PC.IsFlight || !Ai.CanMove())
            return;
        var isBusy = currentState is not (eState.Idle or eState.Move or eState.Chase);
        if (isBusy || Clock.Time - lastTimejump <= JumpPause)
            return;
        PC.AnimateJump();
    }

    bool CanQueueFight(bool auto) => cmdNext.CanOverwrite(auto) && currentState is not (eState.Interaction or eState.Dead);

    void ProcessCommandKeyInput()
    {
        var areKeysTaken = GameManager.IsTyping || DigitKeyFocus.IsActive || UIManager.Instance.TalkTakesKeys;
        if (areKeysTaken || !canInputControl || IsWorldHidden || UIManager.Instance.isOnTutorial || IsTrading)
            return;
        // Checks the quick slot keys separately, so that they also work in the same frame as another key.
        var quickSlotKey = Array.Find(QuickSlotKeys, Input.WentDown);
        if (quickSlotKey != Key.None)
            UseQuickSlot(index: quickSlotKey - QuickSlotKeys[0]);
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
        // Ignores the movement keys and the joystick while input is locked, or if no camera follows the character.
        if (!canInputControl || cameraMain == null || cameraMain.mainCam == null || cameraMain.target == null)
            return false;
        var hasPressedKey = Array.Exists(MoveKeys, Input.WentDown);
        var input = ReadMoveInput(hasPressedKey);
        var eye = cameraMain.mainCam.Transform;
        moveDir = (input.Z * eye.Forward + input.X * eye.Right).Flat();
        if (IsZero(moveDirPrev) || hasPressedKey)
            _moveInputBegan = Clock.Time;
        var isStop = IsZero(moveDir);
        if (isStop && IsZero(moveDirPrev))
            return false;
        // Held keys must not replace a newer attack, skill, interaction or quest walk.
        if (!HasCommandSinceMoveInput())
        {
            if (isStop)
                CommandMove(eMoveMethod.Stop, Locomotion.Position, auto: false);
            else
                CommandMove(eMoveMethod.Directional, moveDir, auto: false);
        }
        moveDirPrev = moveDir;
        Units.OnPlayerMoveKey();
        return true;
    }

    /// <summary>Returns the direction of the joystick or the held keys: X to the right, Z forward.</summary>
    Vector3 ReadMoveInput(bool hasPressedKey)
    {
        var input = StickDirection ?? HeldKeys();
        if (IsWorldHidden)
            input = Vector3.Zero;
        if (IsZero(input) || hasPressedKey)
            _hasKeysFromLastZone = false;
        if (!_hasKeysFromLastZone)
            return input;
        // Allows only forward until the keys are released, because other directions could lead back to the last zone.
        return input.Z > 0 ? Vector3.UnitZ : Vector3.Zero;
    }

    /// <summary>Whether a manual attack, skill or interaction, or a quest walk, is newer than the movement input.</summary>
    bool HasCommandSinceMoveInput()
    {
        var isLedToQuest = curAutoPlay.type == eAutoPlayType.QuestMove && _autoPlayBegan >= _moveInputBegan;
        return isLedToQuest || IsGivenSince(cmdNext) || IsGivenSince(cmdCur);

        bool IsGivenSince(PlayerCommand order) => order.IsManualCommand() && order.type != ePlayerCommandType.Move && order.time >= _moveInputBegan;
    }

    static bool IsZero(Vector3 v) => v.LengthSquared() < 1e-10f;

    static Vector3 HeldKeys()
    {
        if (GameManager.IsTyping || IsTrading || UIManager.Instance.isOnTutorial)
            return Vector3.Zero;
        var right = Held(Key.D, Key.Right) - Held(Key.A, Key.Left);
        var forward = Held(Key.W, Key.Up) - Held(Key.S, Key.Down);
        return new(right, 0, forward);

        static int Held(Key letter, Key arrow) => Input.IsHeld(letter) || Input.IsHeld(arrow) ? 1 : 0;
    }
}
