using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the attack and skill buttons, and the messages about the player's own attacks.
public partial class ZonePlayer
{
    /// <summary>Start time of the normal attack whose result has not arrived; 0 if there is none.</summary>
    float normalAttackAniStartTime;

    bool IsReadyForInput => ZoneCharacterControl.IsValidAlive(PC) && Own.Model != null && canInputControl;

    public bool CanSkill(Skill? skill) => skill?.skillSequence is { } row && Ai.CanSkill() && SkillManager.instance.IsCoolTimeEndSec(row.skillSlot);

    public bool CanNormalAttack() => Ai.CanNormalAttack(margin: 0);

    /// <returns>true if the attack is queued, or if the character is already attacking the target</returns>
    public bool ManualNormalAttack()
    {
        if (!IsReadyForInput || Ai.seDisableAttack != 0)
            return false;
        if (!ChooseEnemy(out var target, out var isFoundNearby))
            return false;
        var isUnpickedPlayer = target.GetCharacterAi().IsUser() && !pickingZCC.Is(target);
        // The first press only selects a player. Players found nearby are attacked at once: they have already fought this character.
        if (isUnpickedPlayer && !isFoundNearby)
        {
            Pick(target, isAuto: false, isInteraction: true);
            return false;
        }
        var isSkillOrdered = cmdCur is { type: ePlayerCommandType.Skill, auto: false } && cmdCur.targetRef.Is(target);
        var isFighting = isNormalAttackMode || isSkillOrdered;
        var isMoving = cmdNext.type == ePlayerCommandType.Move || cmdCur.type == ePlayerCommandType.Move;
        // Must be checked before Engage, which changes the current enemy.
        var isAlreadyAttacked = isFighting && !isMoving && curEnemy.Is(target);
        Engage(target);
        // Queues no second attack: normal attacks repeat, and a queued one would delay the next skill.
        if (isAlreadyAttacked)
            return true;
        return CommandNormalAttack(target, auto: false);
    }

    /// <returns>true if the skill is queued</returns>
    public bool ManualSkill(Skill? skill)
    {
        if (!IsReadyForInput || skill?.skillSequence is not { } row)
            return false;
        if (!CanSkill(skill))
            return Refuse("UIBattleMsgNoSkill");
        if (isHoldMode && row.IsMoveingSkill)
            return Refuse("UIBattleMsgHold");
        return row.targetType switch
        {
            eTargetFilter.Enemy or eTargetFilter.NuetralEnemy => UseOnEnemy(skill),
            eTargetFilter.All or eTargetFilter.Friend or eTargetFilter.Party => UseOnPicked(skill, row.targetType),
            eTargetFilter.Self when ZoneCharacterControl.IsValidAlive(PC) => CommandSkill(skill, PC, auto: false),
            _ => Refuse("UIBattleMsgNoSkill4"),
        };
    }

    bool UseOnEnemy(Skill skill)
    {
        if (!ChooseEnemy(out var target, out _))
            return false;
        Engage(target);
        return CommandSkill(skill, target, auto: false);
    }

    void Engage(ZoneCharacterControl target)
    {
        SetCurEnemy(target, isAuto: false);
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
        return CommandSkill(skill, target, auto: false);
    }

    /// <summary>Finds an enemy to attack, or shows why there is none.</summary>
    /// <param name="isFoundNearby">true if the target was found nearby, false if <see cref="GetManualTarget"/> returned it</param>
    bool ChooseEnemy(out ZoneCharacterControl target, out bool isFoundNearby)
    {
        // Keeps a selected player as the target even if he cannot be attacked, so that a message says why.
        var isSelected = GetManualTarget(out target!) && (target.GetCharacterAi().IsUser() || IsValidAttackTarget(target).IsOk());
        isFoundNearby = !isSelected;
        if (isFoundNearby && !FindManualEnemy(out target!))
            return Refuse("UIBattleMsgNoTarget");
        var result = IsValidAttackTarget(target);
        if (!result.IsOk())
            ChatManager.Instance.SystemNotifyOnHud(TargetTestMessage(result));
        return result.IsOk();
    }

    public void SendAttackNormal(eActionType type, ZoneCharacterControl? target)
    {
        if (ZoneCharacterControl.IsValidZcc(target))
            SendBattleCommand(type, target, Locomotion.MakeLocation(bNodeIndex: true), skillId: 0);
    }

    public void SendBattleWait(ZoneCharacterControl? target) => SendBattleCommand(eActionType.BattleWait, target, Locomotion.MakeLocation(bNodeIndex: true), skillId: 0);

    void SendBattleCommand(eActionType type, ZoneCharacterControl? target, VYRVector place, int skillId) => SendPacket(new CS_BattleCommand
    {
        command = new UserCommand { type = type, targetZid = target != null ? target.GetCharacterAi().zId : 0, pos2 = place, skillId = skillId },
    });

    public void RecieveBattleCommandResult(int targetZid, eActionResult ret, ActionResult? result)
    {
        if (ret == eActionResult.Success && result is { type: eActionResultType.NormalAttack })
            ShowOwnHit(ZoneManager.Instance.FindCharacterByZid(targetZid), result);
        else if (ret == eActionResult.SkillFail && currentState == eState.UseSkill)
        {
            // Clears the current and the next command if the failed skill was automatic, otherwise only the current one.
            if (cmdCur.auto)
                ResetCommand();
            else
                cmdCur.Clear();
            if (isCurEnemyAuto)
                ResetCurEnemy();
            NextState(eState.Idle, endTime: 0);
        }
        // 0 means that no normal attack is waiting for its result.
        normalAttackAniStartTime = 0;
    }

    /// <summary>Shows the result of the player's normal attack when the weapon or projectile lands.</summary>
    void ShowOwnHit(ZoneCharacterControl? target, ActionResult result)
    {
        if (target == null || !ZoneCharacterControl.IsValidZcc(target))
            return;
        var delay = normalAttackAniStartTime - Clock.Time + Ai.AtkApplyTimeF(Ai.normalAttackType);
        var projectile = Ai.GetProjectileEffectID(Ai.normalAttackType);
        if (projectile > 0)
            delay += SkillHelper.GetRemoteEffectLifeTime(projectile, Ai.Distance(target.GetCharacterAi()));
        target.ProcessActionResult(delay, result, PC);
    }

    /// <summary>Loads the effects of the character's attacks and skills before their first use.</summary>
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
