using Engine;
using VYRShareLib;

namespace VYRClient;

// Reacts to the animator's states, and holds the data of attacks and skills.
public partial class ModelController
{
    /// <summary>Age in seconds above which a queued flinch is dropped when an animation state begins.</summary>
    const float HitGrace = 0.2f;
    const float MinWait = 3, MaxWait = 60;

    readonly Dictionary<eAniTrigger, AniStateInfo> aniStateInfos = [];
    AniStateEventListener? onEnterCallback, onUpdateCallback, onExitCallback;
    float timeIdleDelta, _attackSpeedBonus;

    /// <summary>Sets listeners for animation states. They run after the model's own handlers.</summary>
    public void SetAniListener(AniStateEventListener? enter, AniStateEventListener? update, AniStateEventListener? exit)
    {
        onEnterCallback = enter;
        onUpdateCallback = update;
        onExitCallback = exit;
    }

    public override void BuildAniStateBehaviours() => mAnimator.BuildAniStateBehaviours(OnEnterAni, OnUpdateAni, OnExitAni);

    public void ClearAniStateBehaviors()
    {
        aniStateInfos.Clear();
        mAnimator.ClearAniStateBehaviours();
        StopCoroutine(coEventAction);
    }

    public AniStateDelegate? GetAniStateDelegate(eAniTrigger ani) => mAnimator.GetAniStateBehaviours(ani);
    public AniStateInfo? GetAniStateInfo(eAniTrigger ani) => aniStateInfos.GetValueOrDefault(ani);

    public override void OnEnterAni(AniStateDelegate asd, AnimatorStateInfo stateInfo)
    {
        asd.timeStart = Clock.Time;
        if (mEffect is { } effects)
        {
            effects.PlayAnimationEffect(asd.aniType);
            if (asd is SkillAniStateBehaviour skill)
                PlayAttackEffects(effects, skill.info, asd.aniType.IsNormalAttackTrigger());
        }
        // Drops a queued flinch that is too old to follow this animation.
        if (Clock.Time - timeHitAniTriggered > HitGrace)
            mAnimator.ResetTrigger(GetHash(eAniTrigger.Hit));
        onEnterCallback?.Invoke(asd, stateInfo);
    }

    public override void OnUpdateAni(AniStateDelegate asd, AnimatorStateInfo stateInfo)
    {
        if (asd.aniType == eAniTrigger.Wait)
            CountDownToIdle();
        onUpdateCallback?.Invoke(asd, stateInfo);
    }

    void CountDownToIdle()
    {
        timeIdleDelta -= Clock.Delta;
        if (timeIdleDelta >= 0)
            return;
        PlayAniTrigger(eAniTrigger.Idle);
        ChooseIdleTime();
    }

    public override void OnExitAni(AniStateDelegate asd, AnimatorStateInfo stateInfo) => onExitCallback?.Invoke(asd, stateInfo);

    /// <param name="infos">data of the normal attacks, from <see cref="eAniTrigger.Attack1"/> on</param>
    public void SetNormalAniStateBehaviourInfo(IReadOnlyList<AniStateInfo?>? infos)
    {
        for (var ani = eAniTrigger.Attack1; ani <= eAniTrigger.Attack8; ani++)
        {
            if (infos?.ElementAtOrDefault(ani - eAniTrigger.Attack1) is { } info)
                SetNormalAniStateBehaviourInfo(ani, info.applyTime.FirstOrDefault(), info.aniEffectId, info.projEffectId);
        }
    }

    /// <param name="addApplytime">seconds from the first hit to a second one; 0 for a single hit</param>
    public void SetNormalAniStateBehaviourInfo(eAniTrigger ani, float applytime, int effectId, int projEffectId, float addApplytime = 0)
    {
        var info = ResetInfo(ani);
        info.aniEffectId = effectId;
        info.projEffectId = projEffectId;
        info.applyTime.Add(applytime);
        if (addApplytime > 0)
            info.applyTime.Add(applytime + addApplytime);
    }

    public void SetSkillAniStateBehaviourInfo(eAniTrigger ani, SkillSequence? ss, SkillUnit? su, bool hasNextClip, bool extendSkill)
    {
        var info = ResetInfo(ani);
        if (ss is null || su is null)
            return;
        info.ss = ss;
        info.su = su;
        info.hasNextClip = hasNextClip;
        info.extendSkill = extendSkill;
        info.aniEffectId = su.clipData?.effectId ?? 0;
        info.projEffectId = su.projectileId;
        info.speed = SpeedOf(su);
        for (var i = 0; i < su.applyTime?.Length; i++)
            info.applyTime.Add(su.ApplyTimeSec(i));
    }

    /// <summary>Adapts the times of skill projectiles to the attack speed.</summary>
    /// <param name="addSpeed">bonus to the character's attack speed; 0.1 is 10 %</param>
    public void SetSkillAniSpeed(float addSpeed)
    {
        _attackSpeedBonus = addSpeed;
        foreach (var info in aniStateInfos.Values)
        {
            if (info.su is { } unit)
                info.speed = SpeedOf(unit);
        }
    }

    float SpeedOf(SkillUnit unit)
    {
        var change = MathF.Abs(unit.applyAttSpeedRate * _attackSpeedBonus) + 1;
        return _attackSpeedBonus >= 0 ? change : 1 / change;
    }

    /// <summary>Clears and returns the data of an attack or skill step.</summary>
    AniStateInfo ResetInfo(eAniTrigger ani)
    {
        if (!aniStateInfos.TryGetValue(ani, out var info))
        {
            info = new AniStateInfo();
            aniStateInfos.Add(ani, info);
        }
        info.Init();
        if (GetAniStateDelegate(ani) is SkillAniStateBehaviour behaviour)
            behaviour.info = info;
        return info;
    }

    void PlayAttackEffects(EffectModule effects, AniStateInfo info, bool isNormal)
    {
        effects.PlayEffect(info.aniEffectId);
        if (info.target == null)
            return;
        if (info.projEffectId <= 0)
        {
            // Plays the part of a normal attack's effect that appears on the target.
            if (isNormal)
                EffectManager.PlayTargetLinkEffect(info.aniEffectId, info.target.Object);
            return;
        }
        var ammunitionEffectId = isNormal ? effectIDRaceDmgBullet : 0;
        var shots = CountShots(info, isNormal);
        for (var i = 0; i < shots; i++)
            effects.SpawnProjectile(info.projEffectId, info.target, info.applyTime[i] / info.speed, damage: true, ammunitionEffectId);
    }

    /// <summary>Returns the number of projectiles: one for each hit, but only one for skills without <c>applyTimeEffect</c>.</summary>
    static int CountShots(AniStateInfo info, bool isNormal)
    {
        var hits = info.applyTime.Count;
        if (isNormal || info.su is { applyTimeEffect: true })
            return hits;
        return info.su is null ? 0 : Math.Min(1, hits);
    }

    void ChooseIdleTime() => timeIdleDelta = float.Lerp(MinWait, MaxWait, ThreadSafeRandom.Instance.NextSingle());
}
