using System.Numerics;
using VYRShareLib;
using ServerAction = VYRShareLib.Action;

namespace VYRClient;

// Actions that the server sends, such as attacks, skills, deaths and teleports.
public partial class ZoneCharacterControl
{
    public void ProcessAction(ServerAction action)
    {
        var isAttack = action.type.IsNormalAttackAction();
        // Revives the model of a dead character that attacks, because the server has already revived the character.
        if (charAi.IsDead() && (isAttack || action.type == eActionType.SkillApply))
            ReviveModel();
        if (isAttack)
            ProcessAttack(action);
        else if (action.type == eActionType.SkillApply)
            ProcessSkillApply(action);
        else if (action.type == eActionType.Dead)
            ProcessDead(action);
        else if (action.type == eActionType.Teleport)
            ProcessTeleport();
        PrintBattleLog(action);
    }

    public void ProcessAttack(ServerAction action)
    {
        // Lets auto play use skills on this character again.
        isAlmostDead = false;
        EquipDmgBullet(action.itemId);
        var isInView = SetTargetCur(action.zId2);
        if (!isInView || TargetCur.Get() is not { } target)
            return;
        if (IsMyPC)
        {
            // Only removes the ammunition, because the player's own attack has already been played.
            ZonePlayer.Instance.ConsumeRaceDmgBullet(action.itemId);
        }
        else
        {
            SetBattleState(battle: true, weaponAni: false, forceset: true, skipAni: false);
            SyncPosition(action.pos1);
            PlayAttackAni(action.type, target.mModel);
            // Uncommon monsters, such as bosses, turn over several frames. Other characters turn at once.
            LooksTarget(target, turnning: charAi.IsUncommonMonster());
            AttackEvent?.Invoke(target, SeedOf(action));
        }
        SetLastAttackZid(action);
    }

    public void ProcessSkillApply(ServerAction action)
    {
        var isInView = SetTargetCur(action.zId2);
        if (!isInView || TargetCur.Get() is not { } target)
            return;
        if (Tables.GetSkillData(action.skillId, action.skillLevel) is not { } skill)
            return;
        var hasUnit = action.skillSeqIndex >= 0 && action.skillSeqIndex < skill.units.Count;
        if (!hasUnit)
            return;
        var unit = skill.units[action.skillSeqIndex];
        if (ConsoleCheat.IsInstall)
            ConsoleCheat.Instance.DebugShowSkillScope(unit, charAi, target.charAi);
        // Only removes the ammunition for the player's own skill, which has already been played.
        if (IsMyPC)
            ZonePlayer.Instance.ConsumeRaceDmgBullet(action.itemId);
        else
            PlaySkillUnit(action, skill, unit, target);
        SetLastAttackZid(action);
    }

    public void ProcessTeleport()
    {
        // Skips the player's own teleport, which already shows a fade or the loading screen.
        if (IsMyPC)
            return;
        PlayAni(eAniTrigger.Wait, target: null);
        EffectManager.PlayEffect((int)EffectManager.eEffectId.Teleport, Transform.Position);
    }

    public void ReviveModel()
    {
        charAi.SetCharacterState(eCharacterState.Alive);
        StandUp();
    }

    /// <returns>false if no character in view has that id</returns>
    public bool SetTargetCur(int zId)
    {
        var target = GetZoneCharacterControl(zId);
        if (target == null)
            return false;
        TargetCur.Set(target);
        return true;
    }

    public static void SetLastAttackZid(ServerAction action)
    {
        var target = GetZoneCharacterControl(action.zId2);
        if (target != null && target.lastAttackZid == 0)
            target.lastAttackZid = action.zId1;
    }

    /// <param name="weaponAni">true to draw or sheathe a player's weapon with an animation, false to do it at once; ignored if <paramref name="skipAni"/> is true</param>
    public void SetBattleState(bool battle, bool weaponAni, bool forceset, bool skipAni)
    {
        if (mModel == null)
            return;
        var hasChanged = mModel.SetBattleAniState(battle, weaponAni && charAi.IsUser(), forceset, skipAni || charAi.IsDead());
        if (hasChanged && !battle)
            TargetCur.Reset();
        // Lets auto play use skills on this character again.
        isAlmostDead = false;
    }

    /// <returns>always true</returns>
    public bool PlayAttackAni(eActionType attack, ModelController? target)
    {
        if (mModel == null || !charAi.IsAlive())
            return true;
        mModel.mAnimator.SetAttackAniSpeed(charAi.AtkAniSpeed(attack));
        if (mModel.IsDummyModel())
            PlayDummyAttackAni(target);
        else
            mModel.PlayAniTrigger(attack.GetAni(), target);
        return true;
    }

    /// <param name="seq">index of the <paramref name="unit"/> in the skill</param>
    public void PlayAniSkill(SkillSequence skill, int seq, SkillUnit unit, ModelController? target)
    {
        if (mModel == null || !charAi.IsAlive())
            return;
        mModel.mAnimator.SetAttackAniSpeed(charAi.GetSkillSpeedRate(unit.applyAttSpeedRate));
        _controller.BeginSkill(unit);
        if (seq == 0)
            PlayEffect(skill.effectId);
        if (mModel.IsDummyModel())
        {
            PlayDummyAttackAni(target);
            return;
        }
        if (unit.clipData is null || !skill.skillSlot.ConvertSlotToAni(out var aniOfFirstUnit))
            return;
        var aniOfUnit = aniOfFirstUnit.ConvertSkillAni(seq);
        if (aniOfUnit.IsSkillAni())
            mModel.PlayAniTrigger(aniOfUnit, target);
    }

    /// <summary>Plays a placeholder model's attack animation, also when the character uses a skill.</summary>
    public void PlayDummyAttackAni(ModelController? target)
    {
        var attack = charAi.characterClass switch
        {
            eCharacterClassType.Sword or eCharacterClassType.AwakenSword => eAniTrigger.Attack4,
            eCharacterClassType.Range or eCharacterClassType.AwakenRange => eAniTrigger.Attack2,
            eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => eAniTrigger.Attack3,
            _ => eAniTrigger.Attack1,
        };
        if (mModel != null)
            mModel.PlayAniTrigger(attack, target);
    }

    public void ApplyAniAttackSpeed()
    {
        if (mModel != null)
            ApplyAniAttackSpeed(mModel);
    }

    public void MakeAniStateInfo(out AniStateInfo info, eActionType attack)
    {
        info = new AniStateInfo { aniEffectId = charAi.GetAniEffectID(attack), projEffectId = charAi.GetProjectileEffectID(attack) };
        info.applyTime.Add(charAi.AtkApplyTimeF(attack));
        var secondsToSecondHit = charAi.AtkApplyAddTimeF(attack);
        if (secondsToSecondHit > 0)
            info.applyTime.Add(info.applyTime[0] + secondsToSecondHit);
    }

    internal void ApplyAniAttackSpeed(ModelController model)
    {
        model.SetNormalAniStateBehaviourInfo(MakeNormalAttackInfo());
        model.SetSkillAniSpeed(charAi.GetAttackRatePer() * 0.01f);
    }

    void PlaySkillUnit(ServerAction action, SkillSequence skill, SkillUnit unit, ZoneCharacterControl target)
    {
        if (!unit.IsMoveSkill)
            SyncPosition(action.pos1);
        SetBattleState(battle: true, weaponAni: false, forceset: true, skipAni: false);
        PlayAniSkill(skill, action.skillSeqIndex, unit, target.mModel);
        if (_isEnableRender)
        {
            // Plays the second effect on the target, if the skill's effect has one.
            EffectManager.PlayTargetLinkEffect(unit.effectId, target.Object);
            // Plays the skill's effect at the scene's origin, which only suits effects without a position.
            EffectManager.PlayEffect(unit.effectId);
        }
        if (unit.IsMoveSkill)
        {
            // Ignores the sign of moveParam, which is the number of an easing curve.
            var easingCurve = MathF.Abs(unit.moveParam);
            StartAccelMove(easingCurve, (Vector3)action.pos1, unit.EndTimeSec);
        }
        if (unit.IsTrackingTarget)
            LooksTarget(target, turnning: unit.IsMoveSkill && charAi.IsUncommonMonster());
    }

    static int SeedOf(ServerAction action) => action.pos1.X + action.pos1.Y + action.pos1.Z;
}
