using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Auto play: the character fights by itself, or walks to a quest.
public partial class ZonePlayer
{
    public class AutoPlayBehavior
    {
        public eAutoPlayType type;
        /// <summary>Middle of the hunting ground, or destination of the walk to a quest.</summary>
        public Vector3 pos;
        /// <summary>Kind of monster to fight, as a charId; 0 for any.</summary>
        public int interactionId;
        public bool isCountInteraction;

        public void Clear()
        {
            type = eAutoPlayType.None;
            interactionId = 0;
        }

        /// <param name="isCount">is stored, but auto play does not use it</param>
        public void Set(eAutoPlayType kind, Vector3 position, int id, bool isCount)
        {
            type = kind;
            pos = position;
            interactionId = id;
            isCountInteraction = isCount;
        }
    }

    /// <summary>Metres from the hunting ground's middle, or from the last destination, beyond which an idle character walks to the middle.</summary>
    const float StrayDistance = 45, ShortDistance = 3;

    /// <summary>Seconds without a target after which auto play tries again to reach characters that were unreachable.</summary>
    const float RetrySeconds = 10;

    readonly AutoPlayBehavior curAutoPlay = new();
    bool isAutoPlayPause;
    bool isHoldMode;
    float _lastTargetTime, _autoPlayBegan;
    /// <summary>Actor id of the last monster that auto play gave up for a nearer one.</summary>
    int _preBestTargetId;

    public AutoPlayBehavior CurAutoPlay => curAutoPlay;

    public bool HasAutoPlay() => curAutoPlay.type != eAutoPlayType.None;
    public eAutoPlayType GetAutoPlayType() => curAutoPlay.type;
    /// <summary>Has no effect: <see cref="Init"/> resets auto play.</summary>
    [PublicAPI] public void InitAutoPlay() { }
    [PublicAPI] public void PauseAutoPlay(bool pause) => isAutoPlayPause = pause;
    public bool IsPauseAutoPlay() => isAutoPlayPause;

    public void StartAutoPlay(eAutoPlayType type, Vector3 pos, int interactionId = 0, bool isCountInteraction = false)
    {
        ClearAutoPlay(clearPause: false);
        curAutoPlay.Set(type, pos, interactionId, isCountInteraction);
        _lastTargetTime = 0;
        _autoPlayBegan = Engine.Clock.Time;
        ResetCurEnemy();
        unReachableTargets.Clear();
        ResetCommand();
        EventManager.AutoPlayEvent(type);
    }

    /// <summary>Changes the running auto play but keeps the current enemy. Starts auto play if none is running.</summary>
    /// <param name="interactionId">charId of the monsters to fight; 0 for any</param>
    /// <param name="isCountInteraction">is stored, but auto play does not use it</param>
    [PublicAPI]
    public void ChangeAutoPlay(eAutoPlayType type, Vector3 pos, int interactionId = 0, bool isCountInteraction = false)
    {
        if (!HasAutoPlay())
        {
            StartAutoPlay(type, pos, interactionId, isCountInteraction);
            return;
        }
        ResetCommand();
        CommandMove(eMoveMethod.Stop, Ai.position, auto: false);
        curAutoPlay.Set(type, pos, interactionId, isCountInteraction);
        EventManager.AutoPlayEvent(type);
    }

    public void ClearAutoPlay(bool clearPause)
    {
        if (clearPause)
            isAutoPlayPause = false;
        curAutoPlay.Clear();
        // Clears the aggro table. Otherwise, the next auto play would attack the characters in it first.
        ClearAggroTable();
        EventManager.AutoPlayEvent(eAutoPlayType.None);
    }

    public void RepositionAutoBattleGround()
    {
        if (curAutoPlay.type == eAutoPlayType.BattleAround)
            curAutoPlay.Set(eAutoPlayType.BattleAround, Ai.position, id: 0, isCount: false);
    }

    public void OnManualStartQuest()
    {
        Pick(target: null, isAuto: false, isInteraction: false);
        ResetCurEnemy();
        ResetCommand();
        // Tells the player if hold mode keeps the character from walking to the quest.
        ShowHoldModeMessege();
    }

    public bool GetHold() => isHoldMode;

    public bool ToggleHold()
    {
        isHoldMode = !isHoldMode;
        if (isHoldMode)
            MoveStop(bSendPacket: true);
        return isHoldMode;
    }

    public void ShowHoldModeMessege()
    {
        if (isHoldMode)
            Refuse("UIBattleMsgHold");
    }

    /// <returns>true if auto play takes over; a running walk or chase must then end</returns>
    public bool ProcessCommandAutoPlay(AutoPlayBehavior behavior)
    {
        if (isAutoPlayPause)
            return false;
        return behavior.type switch
        {
            eAutoPlayType.QuestMove => MoveToQuest(behavior.pos),
            eAutoPlayType.BattleAround => BattleAround(behavior),
            _ => false,
        };
    }

    bool MoveToQuest(Vector3 dest)
    {
        if (Ai.position.Distance2DSqr(dest) <= 1)
            return false;
        return WalkTo(dest, eMoveMethod.AutoLong);
    }

    /// <returns>false if the character already walks to <paramref name="dest"/></returns>
    bool WalkTo(Vector3 dest, eMoveMethod method)
    {
        if (cmdCur.type == ePlayerCommandType.Move && cmdCur.dest == dest)
            return false;
        CommandMove(method, dest, auto: true);
        return true;
    }

    /// <summary>Attacks the enemy that <see cref="KeepOrLeaveEnemy"/> returns, or searches for a new one to attack.</summary>
    /// <returns>true if auto play takes over; a running walk or chase must then end</returns>
    bool BattleAround(AutoPlayBehavior behavior)
    {
        var target = KeepOrLeaveEnemy();
        if (target != null && IsValidAttackTarget(target).IsOk())
        {
            if (cmdCur.type == ePlayerCommandType.Skill)
                return false;
            // The attack goes on, unless AutoUseSkill queues a skill in its place.
            if (cmdCur.type == ePlayerCommandType.Attack)
                return AutoUseSkill(target);
        }
        else
        {
            var radius = MathF.Max(Ai.AttackRange, Options.autoSearchRadius);
            if (!FindAutoBattleTarget(out target, behavior.pos, radius, behavior.interactionId))
                return WaitForTarget(behavior.pos);
            if (!IsValidAttackTarget(target).IsOk())
                return false;
        }
        _lastTargetTime = Engine.Clock.Time;
        AutoBattleCommand(target);
        return true;
    }

    /// <summary>Walks to the hunting ground's middle if the character has strayed, or has stopped before its destination.</summary>
    /// <returns>true if a walk is queued</returns>
    bool WaitForTarget(Vector3 middle)
    {
        if (Engine.Clock.Time - _lastTargetTime > RetrySeconds)
            unReachableTargets.Clear();
        if (currentState != eState.Idle || !Locomotion.IsStop)
            return false;
        var hasStoppedEarly = Locomotion.CalcRemainDist() > ShortDistance;
        var hasStrayed = Ai.position.Distance2D(middle) > StrayDistance;
        if (!hasStoppedEarly && !hasStrayed)
            return false;
        return WalkTo(middle, eMoveMethod.Long);
    }

    /// <summary>Returns the enemy to fight now, or null. May drop the current enemy for a nearer attacker.</summary>
    ZoneCharacterControl? KeepOrLeaveEnemy()
    {
        var enemy = curEnemy.Get();
        if (enemy != null && HasNearerAttacker(enemy.GetCharacterAi()))
        {
            // Prevents auto play from switching away from the same enemy twice in a row.
            _preBestTargetId = enemy.GetCharacterAi().zId;
            ResetCurEnemy();
            enemy = null;
        }
        var provoker = GetProvokeTarget(enemy);
        return provoker != null ? provoker : enemy;
    }

    bool HasNearerAttacker(CharacterAi enemy)
    {
        if (IsAssisting() || !enemy.IsMonster() || enemy.zId == _preBestTargetId)
            return false;
        return _FindOtherAggroTarget(enemy.zId, Ai.DistanceSqr(enemy));
    }

    public void AutoBattleCommand(ZoneCharacterControl target)
    {
        var isSkillQueued = TrySkills(target);
        if (isSkillQueued || !CanNormalAttack())
            return;
        var isQueued = CommandNormalAttack(target, auto: true);
        if (isQueued)
            EngageAutomatically(target);
    }

    public bool AutoUseSkill(ZoneCharacterControl target) => !target.isAlmostDead && TrySkills(target);

    /// <summary>Queues the first ready skill that is set to automatic use and fits the target.</summary>
    bool TrySkills(ZoneCharacterControl target)
    {
        foreach (var skill in SkillManager.instance.GetSlottedSkill())
        {
            if (skill.skillSequence is not { } row || !CanSkill(skill) || !IsAutoUseSkill(row.skillSlot))
                continue;
            if (isHoldMode && row.IsMoveingSkill)
                continue;
            if (row.IsSelfCast)
            {
                var isSelfCastQueued = CommandSkill(skill, PC, auto: true);
                if (isSelfCastQueued)
                    return true;
                continue;
            }
            if (!SkillHelper.CheckTargetFilter(row.targetType, Ai, target.GetCharacterAi(), GetGuildFriendlyOption(), GetEnemyGuildIds(), Allies))
                continue;
            if (target.isAlmostDead)
                return false;
            var isQueued = CommandSkill(skill, target, auto: true);
            if (!isQueued)
                continue;
            if (row.targetType is eTargetFilter.Enemy or eTargetFilter.NuetralEnemy)
                EngageAutomatically(target);
            return true;
        }
        return false;
    }

    public static bool IsAutoUseSkill(eSkillSlot slot)
    {
        if (GameConfig.Character?.serverSave is not { } options)
            return false;
        return slot switch
        {
            eSkillSlot.Attack => options.autoUseSkill1,
            eSkillSlot.Defense => options.autoUseSkill2,
            eSkillSlot.Special => options.autoUseSkill3,
            eSkillSlot.Ultimate => options.autoUseSkill4,
            eSkillSlot.Awaken => options.autoUseSkill5,
            _ => false,
        };
    }

    void EngageAutomatically(ZoneCharacterControl target)
    {
        SetBattleState(battle: true, weaponAni: false, forceSet: true, skipAni: false);
        SetCurEnemy(target, isAuto: true);
    }
}
