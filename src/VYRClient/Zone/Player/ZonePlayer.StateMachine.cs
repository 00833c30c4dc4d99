using VYRShareLib;

namespace VYRClient;

// The player's state machine. Queued commands start the state Move or Chase.
public partial class ZonePlayer
{
    public enum eState { Idle = 0, Move = 2, Chase = 3, NormalAttack = 4, UseSkill = 5, Interaction = 6, Dead = 101 }

    /// <summary>Search radius in metres for the point of the navmesh nearest to a position.</summary>
    const float GroundReach = 5;
    const float DefaultInteractionDist = 3;

    readonly FSMInfo<eState> fsmStateInfo = new();
    readonly Dictionary<eState, StateBase> _stateDic = [];
    readonly List<NNInfo> _chasePath = [];
    /// <summary>Whether the character keeps attacking its enemy by itself.</summary>
    bool isNormalAttackMode;

    public eState currentState => fsmStateInfo.Cur;
    public eState nextState => fsmStateInfo.Next;

    void InitFSM()
    {
        ResetCommand();
        fsmStateInfo.Clear();
        _stateDic[eState.Idle] = new IdleState();
        _stateDic[eState.Move] = new MoveState();
        _stateDic[eState.Chase] = new ChaseState();
        _stateDic[eState.NormalAttack] = new NormalAttackState();
        _stateDic[eState.UseSkill] = new SkillState();
        _stateDic[eState.Interaction] = new InteractionState();
        _stateDic[eState.Dead] = new DeadState();
    }

    void UpdateFSM(ZonePlayer player, PlayerCommand cmd, float delta)
    {
        fsmStateInfo.UpdateTime(delta);
        UpdateCooldown(delta);
        ProcessCommandKeyInput();
        ProcessCommandMoveInput();
        var changesState = IsTrans(player);
        if (changesState)
        {
            _stateDic[currentState].OnEnd(player, cmd);
            fsmStateInfo.TransNext();
            _stateDic[currentState].OnBegin(player, cmd);
        }
        _stateDic[currentState].OnUpdate(player, cmd, delta);
    }

    static bool IsTrans(ZonePlayer player) => player.currentState != player.nextState || player.fsmStateInfo.IsTrans();

    /// <summary>Sets the state to which <see cref="UpdateFSM"/> changes next. Setting the current state restarts it.</summary>
    public void NextState(eState next, float endTime)
    {
        fsmStateInfo.SetNext(next, force: true);
        fsmStateInfo.EndCurState(afterSeconds: endTime);
    }

    /// <summary>Makes the queued command the running one. False if none is queued.</summary>
    bool DecideNextState()
    {
        if (!cmdNext.HasCommand())
            return false;
        cmdCur.TransitTo(cmdNext);
        EventManager.UnitCommand(cmdCur);
        NextState(cmdCur.type == ePlayerCommandType.Move ? eState.Move : eState.Chase, endTime: 0);
        return true;
    }

    /// <summary>Drops the current command, and changes to Idle. A queued command stays.</summary>
    void BecomeIdleWithoutCommand()
    {
        NextState(eState.Idle, endTime: 0);
        cmdCur.Clear();
    }

    /// <summary>Whether the character may continue to walk to the command's target. Also records unreachable targets.</summary>
    bool CanChase(PlayerCommand cmd)
    {
        var target = cmd.GetTarget();
        if (target == PC)
            return true;
        if (target == null || !ZoneCharacterControl.IsValidAlive(target))
            return false;
        var other = target.GetCharacterAi();
        if (!HasPathTo(other))
        {
            unReachableTargets.Add(other.zId);
            return false;
        }
        if (!cmd.auto)
            return true;
        var isFoughtByOthers = CheckMannerMode(target);
        if (isFoughtByOthers)
            return false;
        var hasExpired = target.lastTimeWithPC != 0 && HasAggroExpired(target);
        var hasFought = GetAggroTableValue(other.zId) > 0;
        // Stops the automatic chase of players whose last attack was long ago, except purple players (outlaws).
        var stopsChase = hasFought && hasExpired && other.IsUser() && !other.IsPurple();
        if (stopsChase)
            RemoveAggroTable(other.zId);
        return !stopsChase;
    }

    /// <summary>Whether a path leads to a target, or at least nearer to it.</summary>
    bool HasPathTo(CharacterAi other)
    {
        // Finds the points of the navmesh nearest to the character and to the target.
        if (!Locomotion.MakeNNInfo(out var from, Ai.position, GroundReach, isWalk: true))
            return false;
        if (!Locomotion.MakeNNInfo(out var to, other.position, GroundReach, isWalk: true))
            return false;
        var paths = PathFindManager.Instance;
        var openGates = Locomotion.authBitBundle;
        if (!paths.IsBlockedArea(Locomotion.zoneId, (uint)from.node!.Area, (uint)to.node!.Area, openGates))
            return true;
        if (paths.CalculateChasePath(Locomotion.zoneId, from, to, openGates, _chasePath) != ePathfindResult.Success)
            return false;
        var end = _chasePath[^1].clampedPosition;
        // Within 1 cm, the character counts as being at the path's end.
        var isCharacterAtEnd = Ai.position.Equal2D(end, 0.01f);
        var isTargetExactlyAtEnd = other.position.Equal2D(end, 0.00001f);
        return !isCharacterAtEnd || isTargetExactlyAtEnd;
    }

    bool CheckCmdRange(PlayerCommand cmd)
    {
        var target = cmd.GetTarget();
        if (target == null)
            return false;
        if (cmd.isNoLimitRange)
            return true;
        var range = cmd.type switch
        {
            ePlayerCommandType.Interaction => target.GetZoneCharacterBehavior() is { } behavior ? behavior.interDist : DefaultInteractionDist,
            ePlayerCommandType.Skill => cmd.skill?.skillSequence?.Range,
            ePlayerCommandType.Attack => Ai.AttackRange,
            _ => 0,
        };
        return range is { } reach && (target == PC || Ai.IsTargetInRange(target.GetCharacterAi(), reach, checkMargin: false));
    }
}
