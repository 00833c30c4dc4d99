using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows damage, misses and healing when an attack lands. The HP may change earlier.
public partial class ZoneCharacterControl
{
    /// <summary>Fraction of a skill's damage that is spread evenly over its hits.</summary>
    const float EvenFraction = 0.7f;

    const float FlinchSeconds = 0.7f;

    /// <summary>Distance by which a hit pushes back a human-sized model's upper body, in metres.</summary>
    const float LightRecoil = 0.15f, SkillRecoil = 0.22f, CriticalRecoil = 0.3f;

    /// <summary>Pause of the attacker's animation, in seconds per metre that the target is pushed back.</summary>
    const float HitStopPerMetre = 0.35f;

    /// <summary>Shows a result after <paramref name="delay"/> seconds, split over the attack's hits.</summary>
    public void ProcessActionResult(float delay, ActionResult result, ZoneCharacterControl? attacker)
    {
        PrintBattleLog(result, attacker);
        if (result.type == eActionResultType.SkillDamage && Tables.GetSkillUnitData(result.skillUnitId) is { IsSequentialDamage: true } unit)
        {
            var remain = result.amount;
            var hits = unit.CountSequentialDamage;
            for (var i = 0; i < hits; i++)
            {
                var hit = NextHit(result.amount, remain, i, hits);
                remain -= hit;
                var type = hit < 1 ? eActionResultType.Miss : result.type;
                Schedule(delay + unit.ApplyTimeSec(i) - unit.ApplyTimeSec(0), type, hit, i);
            }
            return;
        }
        var secondsToSecondHit = 0f;
        if (result is { type: eActionResultType.NormalAttack, amount: > 1 } && attacker != null)
            // For a normal attack, skillUnitId is an eActionType, such as Attack2.
            secondsToSecondHit = attacker.charAi.AtkApplyAddTimeF((eActionType)result.skillUnitId);
        if (secondsToSecondHit <= 0)
        {
            Schedule(delay, result.type, result.amount, combo: 0);
            return;
        }
        // Each of the two hits shows half of the damage, rounded down.
        var half = result.amount / 2;
        Schedule(delay, result.type, half, combo: 0);
        Schedule(delay + secondsToSecondHit, result.type, half, combo: 1);

        void Schedule(float seconds, eActionResultType type, int amount, int combo) =>
            StartCoroutine(ShowLater(seconds, type, amount, result.isCri, result.shockTime, combo, attacker, result.skillUnitId));
    }

    /// <summary>Returns the damage of one hit of a skill. All hits add up to <paramref name="amount"/>.</summary>
    /// <param name="remain">part of <paramref name="amount"/> that earlier hits have not used</param>
    public static int NextHit(int amount, int remain, int index, int hits)
    {
        if (remain < 1 || index == hits - 1)
            return Math.Max(remain, 0);
        var least = Math.Max(1, (int)(amount * EvenFraction) / hits);
        var hitsLeft = hits - index;
        // The + 1 usually leaves some damage for the last hit.
        var extra = ThreadSafeRandom.Instance.Next(remain / (hitsLeft + 1));
        return Math.Min(remain, least + extra);
    }

    /// <summary>Shows a single hit immediately. May also stop the character and update the player's aggro.</summary>
    /// <param name="shockTime">tenths of a second for which the hit stops the character</param>
    /// <param name="combo">index of the hit in its attack</param>
    public void ProcessActionResult(eActionResultType type, int amount, bool isCri, byte shockTime, int combo, ZoneCharacterControl? attacker, int skillUnitId)
    {
        if (!IsValidZcc(attacker))
            attacker = null;
        if (attacker != null && (type == eActionResultType.Miss || type.IsDamageType()))
            ReportAggro(type, amount, attacker);
        if (attacker != null && type.IsDamageType())
        {
            var hitAnimationSpeed = TakeShock(shockTime, attacker);
            // Estimates whether the next hit would kill the character.
            isAlmostDead = charAi.IsDead() || charAi.GetCurrentHP() < amount;
            ShowHitEffect(type, attacker, skillUnitId, combo, isCri, hitAnimationSpeed);
        }
        if (_uiBillboard != null)
        {
            if (WorldDamageCard.CheckShowScope(attacker, this) || WorldDamageCard.CheckShowDotScope(type, this))
                ShowNumber(_uiBillboard, type, amount, isCri, combo, attacker);
            _uiBillboard.RefreshLifeBar(charAi.GetCurrentHP(), charAi.GetMaxHP());
        }
        EventUpdateStat(eStatEvent.All);
        UIWidgetCharacterStatus.SetHUDTargetHP(this, charAi.GetCurrentHP());
    }

    IEnumerator ShowLater(float delay, eActionResultType type, int amount, bool isCri, byte shockTime, int combo, ZoneCharacterControl? attacker, int skillUnitId)
    {
        var attackerId = attacker != null ? attacker.createId : 0;
        yield return Waiters.Seconds(delay);
        ProcessActionResult(type, amount, isCri, shockTime, combo, IsSameCharacter(attacker, attackerId) ? attacker : null, skillUnitId);
    }

    /// <summary>Returns the seconds until the skill's first hit; 0 if its animation is not playing.</summary>
    float SecondsUntilHit(ActionResult result)
    {
        // Excludes normal attacks, because their skillUnitId is not the id of a SkillUnit.
        var isSkillPlaying = result.type != eActionResultType.NormalAttack && AniInfo._skillUnitId == result.skillUnitId;
        if (!isSkillPlaying)
            return 0;
        if (Tables.GetSkillUnitData(result.skillUnitId) is not { CountSequentialDamage: > 0 } unit)
            return 0;
        var firstHit = unit.ApplyTimeSec(0) / charAi.GetSkillSpeedRate(unit.applyAttSpeedRate);
        return MathF.Max(0, firstHit - AniInfo._time);
    }

    void ReportAggro(eActionResultType type, int amount, ZoneCharacterControl attacker)
    {
        if (!IsMyPC)
        {
            // Counts the player's hits on this character, not their damage.
            if (attacker.IsMyPC)
                ZonePlayer.Instance.OnHit(charAi.zId, amount: 1);
            return;
        }
        ZonePlayer.Instance.OnDamaged(attacker.charAi.zId, amount);
        attacker.lastTimeWithPC = Clock.Time;
        if (attacker != this && attacker.charAi.IsUser() && type != eActionResultType.DOT)
            OfferCounter(attacker.charAi.zId);
    }

    /// <summary>Stops the character for <paramref name="shockTime"/> tenths of a second.</summary>
    /// <returns>playback speed of the hit animation</returns>
    float TakeShock(byte shockTime, ZoneCharacterControl attacker)
    {
        if (shockTime == 0)
            return 1;
        charAi.locomotion.Stop(isNotify: IsMyPC);
        if (mModel == null)
            return 1;
        mModel.cooldownShock = MathF.Max(mModel.cooldownShock, shockTime * 0.1f);
        var isSlowed = charAi.IsUser() || attacker.IsMyPC;
        // Slows the hit animation: the higher cooldownShock is, the slower it plays.
        return isSlowed ? FlinchSeconds / (mModel.cooldownShock + FlinchSeconds) : 1;
    }

    void ShowHitEffect(eActionResultType type, ZoneCharacterControl attacker, int skillUnitId, int combo, bool isCri, float hitAnimationSpeed)
    {
        if (attacker.charAi.characterStatData?.modelData is not { } attackerModel)
            return;
        var isOwnFight = IsMyPC || attacker.IsMyPC;
        var attacks = attackerModel.GetAttackParam(attacker.charAi.IsExtendWeapon);
        ShowHitEffect(hitBone: BoneOrSelf(eCacheBoneType.Body), hitModel: mModel, type, attacks, attackerPoint: attacker.BoneOrSelf(eCacheBoneType.Body),
            skillUnitId, isPlayer: isOwnFight, hitAnimationSpeed, bulletEffectId: attacker.effectIDRaceDmgBullet, combo, isCri,
            isAwaken: attacker.charAi.IsAwakenClass());
        PlayRecoil(type, attacker, isCri);
        if (mModel == null || !mModel.IsActiveAndEnabled || !isOwnFight)
            return;
        var effectId = isCri ? EffectManager.eEffectId.CriticalHit : EffectManager.eEffectId.NormalHit;
        EffectManager.PlayWeaponEffect((int)effectId, attacker.charAi.characterClass, mModel.Object, weaponItemID: 0, out _, out _);
    }

    /// <summary>Pushes the model's upper body back for a moment.</summary>
    void PlayRecoil(eActionResultType type, ZoneCharacterControl attacker, bool isCri)
    {
        if (mModel == null || !_isEnableRender || !charAi.IsMovableCharacter())
            return;
        if (type is not (eActionResultType.NormalAttack or eActionResultType.SkillDamage))
            return;
        var metres = type == eActionResultType.SkillDamage ? SkillRecoil : LightRecoil;
        if (isCri)
            metres = CriticalRecoil;
        HitReaction.Play(mModel, Transform.Position - attacker.Transform.Position, IsMyPC ? metres / 2 : metres);
        var isBlade = attacker.charAi.characterClass is eCharacterClassType.Melee or eCharacterClassType.Sword
            or eCharacterClassType.AwakenMelee or eCharacterClassType.AwakenSword;
        if (!attacker.IsMyPC || !isBlade || attacker.mModel == null)
            return;
        // Pauses the player's animation for a moment when his blade hits.
        if (attacker.mModel.comAnimator is { } animator)
            animator.HitStop(metres * HitStopPerMetre);
    }

    /// <param name="skillUnitId">id of the <see cref="SkillUnit"/>; for a normal attack, its <see cref="eActionType"/></param>
    /// <param name="delayFrameSpeed">playback speed of the hit animation</param>
    /// <param name="combo">index of the hit in its attack, from 0</param>
    public static void ShowHitEffect(Transform? hitBone, ModelController? hitModel, eActionResultType type, AttackParam attacks, Transform? attackerPoint,
        int skillUnitId, bool isPlayer, float delayFrameSpeed, int bulletEffectId, int combo, bool isCri, bool isAwaken)
    {
        if (hitModel == null || hitBone == null || attackerPoint == null)
            return;
        var effectId = 0;
        var projectile = 0;
        var ignoreEffect = false;
        if (type == eActionResultType.NormalAttack)
        {
            effectId = CharacterAi.GetAniEffectID(attacks, (eActionType)skillUnitId, combo, isAwaken);
        }
        else if (Tables.GetSkillUnitData(skillUnitId) is { } unit)
        {
            effectId = unit.clipData?.effectId ?? 0;
            projectile = Math.Max(unit.projectileId, 0);
            var isLaterHit = combo > 0;
            var hasEffectOnEachHit = unit.applyTimeEffect;
            ignoreEffect = isLaterHit && !hasEffectOnEachHit;
        }
        hitModel.OnHitEffect(hitBone.Position - attackerPoint.Position, effectId, type, isPlayer, bulletEffectId, projectile, ignoreEffect, isCri, delayFrameSpeed);
    }

    void ShowNumber(WorldCharacterBillBoard billboard, eActionResultType type, int amount, bool isCri, int combo, ZoneCharacterControl? attacker)
    {
        var from = attacker != null ? attacker.Transform.Position : Vector3.Zero;
        var isInOwnParty = IsMyPC || PartyManager.Instance.IsPartyMember(charAi.charGuId);
        if (!isInOwnParty || !type.IsDamageType())
        {
            billboard.HandleDamageEvent(type, amount, isCri, combo, from);
            return;
        }
        billboard.HandlePCHurtDamage(amount, isCri, combo, from);
        // Shows the attacker's HP bar for some seconds.
        if (attacker != null && attacker._uiBillboard != null)
            attacker._uiBillboard.AttackerLifebarTimer();
    }
}
