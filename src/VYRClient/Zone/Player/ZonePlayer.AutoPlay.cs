using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>Auto play queues the commands that the player's buttons would, whenever a state asks it.</summary>
public partial class ZonePlayer
{
    public class AutoPlayBehavior
    {
        public eAutoPlayType type;
        /// <summary>The middle of the hunting ground, or where to walk.</summary>
        public Vector3 pos;
        /// <summary>The table id of those to fight; 0 for any.</summary>
        public int interactionId;
        public bool isCountInteraction;

        public void Clear()
        {
            type = eAutoPlayType.None;
            interactionId = 0;
        }

        public void Set(eAutoPlayType kind, Vector3 position, int id, bool isCount)
        {
            type = kind;
            pos = position;
            interactionId = id;
            isCountInteraction = isCount;
        }
    }

    /// <summary>With nothing to fight, the character goes back when it stands so far from the middle, or so far short of its last goal.</summary>
    const float StrayDistance = 45, ShortDistance = 3;

    /// <summary>With nothing else to fight for so long, those who could not be reached get another try.</summary>
    const float RetrySeconds = 10;

    readonly AutoPlayBehavior curAutoPlay = new();
    bool isAutoPlayPause;
    bool isHoldMode;
    float _timeOfLastPrey, _autoPlayBegan;
    /// <summary>The last monster that was left for a nearer attacker: it is not left twice.</summary>
    int _preBestTargetId;

    public AutoPlayBehavior CurAutoPlay => curAutoPlay;

    public bool HasAutoPlay() => curAutoPlay.type != eAutoPlayType.None;
    public eAutoPlayType GetAutoPlayType() => curAutoPlay.type;
    public void InitAutoPlay() { }
    public void PauseAutoPlay(bool pause) => isAutoPlayPause = pause;
    public bool IsPauseAutoPlay() => isAutoPlayPause;

    public void StartAutoPlay(eAutoPlayType type, Vector3 pos, int interactionId = 0, bool isCountInteraction = false)
    {
        ClearAutoPlay(false);
        curAutoPlay.Set(type, pos, interactionId, isCountInteraction);
        (_timeOfLastPrey, _autoPlayBegan) = (0, Engine.Clock.Time);
        ResetCurEnemy();
        unReachableTargets.Clear();
        ResetCommand();
        EventManager.AutoPlayEvent(type);
    }

    /// <summary>Switches without forgetting the fight.</summary>
    public void ChangeAutoPlay(eAutoPlayType type, Vector3 pos, int interactionId = 0, bool isCountInteraction = false)
    {
        if (!HasAutoPlay())
        {
            StartAutoPlay(type, pos, interactionId, isCountInteraction);
            return;
        }
        ResetCommand();
        CommandMove(eMoveMethod.Stop, Ai.position, false);
        curAutoPlay.Set(type, pos, interactionId, isCountInteraction);
        EventManager.AutoPlayEvent(type);
    }

    public void ClearAutoPlay(bool clearPause)
    {
        if (clearPause)
            isAutoPlayPause = false;
        curAutoPlay.Clear();
        ClearAggroTable();
        EventManager.AutoPlayEvent(eAutoPlayType.None);
    }

    public void RepositionAutoBattleGround()
    {
        if (curAutoPlay.type == eAutoPlayType.BattleAround)
            curAutoPlay.Set(eAutoPlayType.BattleAround, Ai.position, 0, false);
    }

    public void OnManualStartQuest()
    {
        Pick(null, isAuto: false, isInteraction: true);
        ResetCurEnemy();
        ResetCommand();
        ShowHoldModeMessege();
    }

    public bool GetHold() => isHoldMode;

    public bool ToggleHold()
    {
        isHoldMode = !isHoldMode;
        if (isHoldMode)
            MoveStop(true);
        return isHoldMode;
    }

    public void ShowHoldModeMessege()
    {
        if (isHoldMode)
            Refuse("UIBattleMsgHold");
    }

    /// <returns>True when auto play has taken over for this frame.</returns>
    public bool ProcessCommandAutoPlay(AutoPlayBehavior behavior) => !isAutoPlayPause && behavior.type switch
    {
        eAutoPlayType.QuestMove => Ai.position.Distance2DSqr(behavior.pos) > 1 && WalkTo(behavior.pos, eMoveMethod.AutoLong),
        eAutoPlayType.BattleAround => BattleAround(behavior),
        _ => false,
    };

    bool WalkTo(Vector3 dest, eMoveMethod method)
    {
        if (cmdCur.type == ePlayerCommandType.Move && cmdCur.dest == dest)
            return false;
        CommandMove(method, dest, true);
        return true;
    }

    bool BattleAround(AutoPlayBehavior behavior)
    {
        var target = KeptEnemy();
        if (target != null && IsValidAttackTarget(target).IsOk())
        {
            if (cmdCur.type is ePlayerCommandType.Attack or ePlayerCommandType.Skill)
                return cmdCur.type == ePlayerCommandType.Attack && AutoUseSkill(target);
        }
        else if (!FindAutoBattleTarget(out target, behavior.pos, MathF.Max(Ai.AttackRange, Options.autoSearchRadius), behavior.interactionId))
        {
            if (Engine.Clock.Time - _timeOfLastPrey > RetrySeconds)
                unReachableTargets.Clear();
            return currentState == eState.Idle && Legs.IsStop
                && (Legs.CalcRemainDist() > ShortDistance || Ai.position.Distance2D(behavior.pos) > StrayDistance) && WalkTo(behavior.pos, eMoveMethod.Long);
        }
        else if (!IsValidAttackTarget(target).IsOk())
            return false;
        _timeOfLastPrey = Engine.Clock.Time;
        AutoBattleCommand(target);
        return true;
    }

    /// <summary>The current enemy, unless a nearer monster attacks or somebody provokes.</summary>
    ZoneCharacterControl? KeptEnemy()
    {
        var enemy = curEnemy.Get();
        if (enemy != null && !IsAssisting() && enemy.GetCharacterAi() is var other && other.zId != _preBestTargetId && other.IsMonster()
            && _FindOtherAggroTarget(other.zId, Ai.DistanceSqr(other)))
        {
            _preBestTargetId = other.zId;
            ResetCurEnemy();
            enemy = null;
        }
        var provoker = GetProvokeTarget(enemy);
        return provoker != null ? provoker : enemy;
    }

    public void AutoBattleCommand(ZoneCharacterControl target)
    {
        if (!TrySkills(target) && CanNormalAttack() && CommandNormalAttack(target, true))
            EngageAutomatically(target);
    }

    public bool AutoUseSkill(ZoneCharacterControl target) => !target.isAlmostDead && TrySkills(target);

    /// <summary>Queues the first skill that is ready and fits. None is wasted on a target that is as good as dead.</summary>
    bool TrySkills(ZoneCharacterControl target)
    {
        foreach (var skill in SkillManager.instance.GetSlottedSkill())
        {
            if (skill.skillSequence is not { } row || !CanSkill(skill) || !IsAutoUseSkill(row.skillSlot) || (isHoldMode && row.IsMoveingSkill))
                continue;
            if (row.IsSelfCast)
            {
                if (CommandSkill(skill, PC, true))
                    return true;
                continue;
            }
            if (!SkillHelper.CheckTargetFilter(row.targetType, Ai, target.GetCharacterAi(), GetGuildFriendlyOption(), GetEnemyGuildIds(), Allies))
                continue;
            if (target.isAlmostDead)
                return false;
            if (!CommandSkill(skill, target, true))
                continue;
            if (row.targetType is eTargetFilter.Enemy or eTargetFilter.NuetralEnemy)
                EngageAutomatically(target);
            return true;
        }
        return false;
    }

    public static bool IsAutoUseSkill(eSkillSlot slot) => GameConfig.Character?.serverSave is { } uses && slot switch
    {
        eSkillSlot.Attack => uses.autoUseSkill1,
        eSkillSlot.Defense => uses.autoUseSkill2,
        eSkillSlot.Special => uses.autoUseSkill3,
        eSkillSlot.Ultimate => uses.autoUseSkill4,
        eSkillSlot.Awaken => uses.autoUseSkill5,
        _ => false,
    };

    void EngageAutomatically(ZoneCharacterControl target)
    {
        SetBattleState(battle: true, weaponAni: false, forceSet: true, skipAni: false);
        SetCurEnemy(target, true);
    }
}
