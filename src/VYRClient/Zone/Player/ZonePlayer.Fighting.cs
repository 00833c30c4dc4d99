using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The attack button and the skill buttons, and what is said to the server about blows.</summary>
public partial class ZonePlayer
{
    const float GreetingDistance = 5, GatheringDistance = 8;

    /// <summary>Who holds the attack key with nobody in reach is told after so long.</summary>
    const float PatienceSeconds = 4;

    /// <summary>When the blow began whose answer is awaited; 0 for none.</summary>
    float normalAttackAniStartTime;

    /// <summary>The attack key went down to fight, and still is: the next foe who is in reach is attacked too.</summary>
    bool _fightsOn;

    /// <summary>Since when the key is held for nothing, or when the player was last told so.</summary>
    float _idleSince;

    bool IsReadyForInput => ZoneCharacterControl.IsValidAlive(PC) && Own.Model != null && canInputControl;

    public bool CanSkill(Skill? skill) => skill?.skillSequence is { } row && Ai.CanSkill() && SkillManager.instance.IsCoolTimeEndSec(row.skillSlot);

    public bool CanNormalAttack() => Ai.CanNormalAttack(0);

    /// <returns>True when the attack is queued.</returns>
    public bool ManualNormalAttack()
    {
        if (!IsReadyForInput)
            return false;
        if (Ai.seDisableAttack != 0)
            return Refuse("UIBattleMsgNoAttack5");
        if (Greet() || !ChooseEnemy(out var target, greets: true))
            return false;
        // The press that picks a player strikes him only if he has struck first.
        if (target.GetCharacterAi() is var other && other.IsUser() && !pickingZCC.Is(target) && GetAggroTableValue(other.zId) == 0)
        {
            Pick(target, isAuto: false, isInteraction: true);
            return false;
        }
        Engage(target);
        _fightsOn = true;
        return IsSkillDue(target) || CommandNormalAttack(target, false);
    }

    void FightOn()
    {
        if (!IsReadyForInput || currentState != eState.Idle || Ai.seDisableAttack != 0 || cmdCur.IsManualOrder || cmdNext.IsManualOrder
            || ZoneCharacterControl.IsValidAlive(curEnemy.Get()))
        {
            _idleSince = Clock.Time;
        }
        else if (FindFoe(out var target))
        {
            Engage(target);
            CommandNormalAttack(target, false);
        }
        else if (Clock.Time - _idleSince > PatienceSeconds)
        {
            _idleSince = Clock.Time;
            Refuse(WhyNobody(greets: true));
        }
    }

    /// <summary>
    /// With no foe in reach, the key to attack talks to who stands there, first to whom a quest leads to, or gathers what grows there. What a quest
    /// asks to gather goes before foes that leave the hero alone.
    /// </summary>
    bool Greet()
    {
        // A talk would open under the veil of the lesson that has the screen.
        if (UIManager.Instance.isOnTutorial || GetManualTarget(out var named) && IsValidAttackTarget(named).IsOk()
            || FindManualEnemy(out _) && (IsBattleState || !ZoneManager.Instance.ZCCList.Any(other => other.GetCharacterAi().GetNpcType() == eNPCType.QuestCollectable && IsToGreet(other))))
            return false;
        var asked = ZoneManager.Instance.ZCCList.Where(IsToGreet).MinBy(other => (pickingZCC.Is(other) ? 0 : HasQuest(other) ? 1 : 2, Ai.Distance(other.GetCharacterAi())));
        if (asked == null)
            return false;
        // Another press must not begin the gathering anew.
        if (!IsToGather(asked) || IsCollectable())
            Pick(asked, isAuto: false, isInteraction: true);
        return true;
    }

    /// <summary>Nor does the key open a talk behind a question.</summary>
    bool IsToGreet(ZoneCharacterControl other) => IsBeside(other) && (IsToGather(other) || UIManager.Instance.AreHandsFree);

    /// <summary>After a kill the key may go down once more: then it opens no shop.</summary>
    bool IsBeside(ZoneCharacterControl other) => ZoneCharacterControl.IsEnableInteraction(other)
        && (IsToGather(other) || !IsBattleState || HasQuest(other))
        && Ai.Distance(other.GetCharacterAi()) <= (IsToGather(other) ? GatheringDistance : GreetingDistance);

    /// <param name="greets">the key would also have begun a talk, which a skill never does</param>
    string WhyNobody(bool greets) => greets && !UIManager.Instance.AreHandsFree && ZoneManager.Instance.ZCCList.Any(other => !IsToGather(other) && IsBeside(other)) ? "Talk_AnswerFirst"
        : ZoneManager.Instance.ZCCList.Any(other => IsUseless(other) && Ai.Distance(other.GetCharacterAi()) <= GreetingDistance) ? "UIBattleMsgNothingToTake"
        : "UIBattleMsgNoTarget";

    static bool HasQuest(ZoneCharacterControl other) => other.GetZoneCharacterBehavior() is { } behavior && !behavior.IsNullQuest();

    static bool IsToGather(ZoneCharacterControl thing) => thing.GetCharacterAi().GetNpcType() is eNPCType.Collectable or eNPCType.QuestCollectable;

    /// <summary>What only a quest has a use for, while none asks for it.</summary>
    static bool IsUseless(ZoneCharacterControl thing) =>
        thing.GetCharacterAi().GetNpcType() == eNPCType.QuestCollectable && !ZoneCharacterControl.IsEnableInteraction(thing);

    /// <summary>Blows follow a skill by themselves, and must not take its place.</summary>
    bool IsSkillDue(ZoneCharacterControl target) => cmdNext is { type: ePlayerCommandType.Skill, auto: false }
        || (currentState == eState.Chase && cmdCur is { type: ePlayerCommandType.Skill, auto: false } && cmdCur.targetRef.Is(target));

    /// <returns>True when the skill is queued.</returns>
    public bool ManualSkill(Skill? skill)
    {
        if (!IsReadyForInput || skill?.skillSequence is not { } row)
            return false;
        if (!Ai.CanSkill())
            return Refuse("UIBattleMsgNoAttack5");
        if (!CanSkill(skill))
            return Refuse("UIBattleMsgNoSkill");
        if (isHoldMode && row.IsMoveingSkill)
            return Refuse("UIBattleMsgHold");
        return row.targetType switch
        {
            eTargetFilter.Enemy or eTargetFilter.NuetralEnemy => UseOnEnemy(skill),
            eTargetFilter.All or eTargetFilter.Friend or eTargetFilter.Party => UseOnPicked(skill, row.targetType),
            eTargetFilter.Self when ZoneCharacterControl.IsValidAlive(PC) => CommandSkill(skill, PC, false),
            _ => Refuse("UIBattleMsgNoSkill4"),
        };
    }

    bool UseOnEnemy(Skill skill)
    {
        if (!ChooseEnemy(out var target, greets: false))
            return false;
        Engage(target);
        return CommandSkill(skill, target, false);
    }

    void Engage(ZoneCharacterControl target)
    {
        SetCurEnemy(target, false);
        Pick(target, isAuto: false, isInteraction: false);
        SetBattleState(battle: true, weaponAni: true, forceSet: false, skipAni: false);
    }

    bool UseOnPicked(Skill skill, eTargetFilter filter)
    {
        if (!GetManualTarget(out var target))
            return Refuse("UIBattleMsgNoTarget");
        if (!ZoneCharacterControl.IsValidBattleZcc(target))
            return Refuse("UIBattleMsgNoSkill1");
        if (filter == eTargetFilter.Friend && !IsValidFriend(target))
            return Refuse("UIBattleMsgNoSkill2");
        if (filter == eTargetFilter.Party && !IsInParty(target.GetCharacterAi()))
            return Refuse("UIBattleMsgNoSkill3");
        return CommandSkill(skill, target, false);
    }

    /// <summary>Whom the player means to attack. When there is nobody who may be attacked, he is told why.</summary>
    bool ChooseEnemy(out ZoneCharacterControl target, bool greets)
    {
        if (!GetManualTarget(out target!) && !FindFoe(out target!) && (target = pickingZCC.Get()!) == null)
            return RefuseForWant(WhyNobody(greets));
        // A companion may be hidden, too.
        var result = IsInParty(target.GetCharacterAi()) ? TargetTestResult.PartyMember : IsValidAttackTarget(target);
        if (result.IsOk())
            return true;
        // In the crowd of a fight a click may have picked a companion.
        if (target.GetCharacterAi().IsUser() && !(result == TargetTestResult.PartyMember && FindFoe(out _)))
        {
            Toast.Show(result == TargetTestResult.Fail && target.GetCharacterAi().disableBattleTarget ? Localization.Get("UIBattleMsgNoAttackYet") : TargetTestMessage(result));
            return false;
        }
        // Who was talked to stays picked, and must not stand between the hero and a foe.
        return FindFoe(out target!) || RefuseForWant(WhyNobody(greets));
    }

    bool FindFoe(out ZoneCharacterControl target) => FindManualEnemy(out target!) || Choice.FindInSight(out target!);

    bool RefuseForWant(string textKey)
    {
        (_fightsOn, _idleSince) = (true, Clock.Time);
        return Refuse(textKey);
    }

    public void SendAttackNormal(eActionType type, ZoneCharacterControl? target)
    {
        if (ZoneCharacterControl.IsValidZcc(target))
            SendBattleCommand(type, target, Legs.MakeLocation(true), 0);
    }

    public void SendBattleWait(ZoneCharacterControl? target) => SendBattleCommand(eActionType.BattleWait, target, Legs.MakeLocation(true), 0);

    void SendBattleCommand(eActionType type, ZoneCharacterControl? target, VYRVector place, int skillId) => SendPacket(new CS_BattleCommand
    {
        command = new UserCommand { type = type, targetZid = target != null ? target.GetCharacterAi().zId : 0, pos2 = place, skillId = skillId },
    });

    public void RecieveBattleCommandResult(int targetZid, eActionResult ret, ActionResult? result)
    {
        if (ret == eActionResult.Success && result is { type: eActionResultType.NormalAttack })
            ShowOwnBlow(ZoneManager.Instance.FindCharacterByZid(targetZid), result);
        else if (ret == eActionResult.SkillFail && currentState == eState.UseSkill)
        {
            if (cmdCur.auto)
                ResetCommand();
            else
                cmdCur.Clear();
            if (isCurEnemyAuto)
                ResetCurEnemy();
            NextState(eState.Idle, 0);
        }
        normalAttackAniStartTime = 0;
    }

    /// <summary>The answer comes early: the number waits for the weapon or the arrow.</summary>
    void ShowOwnBlow(ZoneCharacterControl? target, ActionResult result)
    {
        if (target == null || !ZoneCharacterControl.IsValidZcc(target))
            return;
        float delay = normalAttackAniStartTime - Clock.Time + Ai.AtkApplyTimeF(Ai.normalAttackType);
        if (Ai.GetProjectileEffectID(Ai.normalAttackType) is > 0 and var projectile)
            delay += SkillHelper.GetRemoteEffectLifeTime(projectile, Ai.Distance(target.GetCharacterAi()));
        target.ProcessActionResult(delay, result, PC);
    }

    /// <summary>Loads the effects of the character's blows and skills before their first use.</summary>
    public void PrecacheAll()
    {
        PrecacheNormalAttackEffects();
        PrecacheSkillAttackEffects();
    }

    void PrecacheNormalAttackEffects()
    {
        for (var type = eActionType.Attack1; type <= eActionType.Attack8; type++)
            PrecacheEffect(Ai.GetAniEffectID(type));
    }

    static void PrecacheSkillAttackEffects()
    {
        foreach (var unit in SkillManager.instance.GetSlottedSkillSequence().SelectMany(skill => skill.units))
            PrecacheEffect(unit.clipData?.effectId ?? 0);
    }

    static void PrecacheEffect(int effectId) => EffectManager.PreloadEffectData(effectId);
}
