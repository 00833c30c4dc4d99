using System.Collections;
using Engine;
using VYRShareLib;
using static VYRShareLib.eAniTrigger;

namespace VYRClient;

// Parameters of the animator: movement, stance, triggers and freezing.
public partial class ModelController
{
    const float DefaultAniSpeed = 6, WalkBlend = 0.2f, BattleThreshold = 0.1f;

    /// <summary>Seconds until the hand reaches the back, when a weapon is drawn and when it is sheathed.</summary>
    const float DrawReach = 0.18f, SheatheReach = 0.42f;

    readonly float[] aniFloatCache = new float[(int)eAniTrigger.__MAX__];
    AnimatorStateInfo reservedAniStateInfo;
    bool isRun = true, bWeaponState;
    float walkAniSpeed = DefaultAniSpeed, runAniSpeed = DefaultAniSpeed, aniSpeedBackup = 1, timeHitAniTriggered;
    int aniStopCount;
    Coroutine? coWeaponBone;

    public void SetRunMove(bool run) => isRun = run;

    /// <summary>Sets the movement speeds, in metres a second, that match the walking and running animations.</summary>
    public void SetAniMoveSpeed(float walk, float run)
    {
        walkAniSpeed = walk;
        runAniSpeed = run;
    }

    public void AnimateMove(float curSpeed)
    {
        if (curSpeed == 0)
        {
            SetAniSpeedFloat(0); // selects the standing clip
            return;
        }
        var animatedSpeed = isRun ? runAniSpeed : walkAniSpeed;
        // Adapts the playback speed, so that the steps match the movement speed.
        PlayAniFloat(MoveAniSpeed, curSpeed / animatedSpeed / modelScale);
        // Selects the running or the walking clip. Despite its name, SetAniSpeedFloat does not set the speed.
        SetAniSpeedFloat(isRun ? 1 : WalkBlend);
    }

    /// <summary>Sets the animation of movement: 0 for standing, <see cref="WalkBlend"/> for walking, 1 for running.</summary>
    public bool SetAniSpeedFloat(float v)
    {
        mEffect?.PlayAnimationSpeedEffect(v);
        return PlayAniFloat(SpeedNormal, v);
    }

    /// <summary>Sets a float parameter of the animator, and ends a looping clip.</summary>
    /// <returns>False if the parameter has this value already, or the model is inactive. Nothing is set then.</returns>
    public bool PlayAniFloat(eAniTrigger ani, float v)
    {
        if (!Object.Active || aniFloatCache[(int)ani] == v)
            return false;
        // Ends a looping clip.
        mAnimator.SetBool(GetHash(NextSkill), false);
        mAnimator.SetFloat(GetHash(ani), v);
        aniFloatCache[(int)ani] = v;
        return true;
    }

    public override void PlayAniInt(eAniTrigger ani, int value)
    {
        ResetAllTrigger(nextAni: ani);
        if (ani == Dead)
            StopFreezeAnimator();
        mAnimator.SetInteger(GetHash(ani), value);
    }

    public void PlayAniBool(eAniTrigger ani, bool v)
    {
        if (!Object.Active)
            return;
        ResetAllTrigger(nextAni: ani);
        mAnimator.SetBool(GetHash(ani), v);
    }

    /// <summary>Fires an animator trigger if the model can play it now. Clears triggers queued in an earlier animator state.</summary>
    public override void PlayAniTrigger(eAniTrigger ani, ModelController? target = null)
    {
        var isAllowed = ani switch
        {
            Idle => hasIdleClip,
            Jump => mAnimator.GetCurAniTrigger().IsJumpEnable(),
            WeaponIn or WeaponOut => hasWeaponStanceClip && mAnimator.GetCurAniTrigger().IsWeaponChangableAni(),
            _ => true,
        };
        if (!Object.Active || !isAllowed)
            return;
        if (ani == Hit)
            timeHitAniTriggered = Clock.Time;
        SetAniInfo(ani, target);
        var current = mAnimator.GetCurrentAnimatorStateInfo(0);
        // Clears older triggers if the animator has entered another state since the last trigger.
        if (current != reservedAniStateInfo)
            ResetAllTrigger(nextAni: ani);
        mAnimator.SetTrigger(GetHash(ani));
        reservedAniStateInfo = current;
    }

    /// <summary>Clears the queued triggers. Some values of <paramref name="nextAni"/> also end a looping clip.</summary>
    public void ResetAllTrigger(eAniTrigger nextAni)
    {
        var animator = mAnimator;
        var endsSkill = nextAni is Wait or Groggy or KnockBack or KnockDown;
        if (endsSkill || nextAni.IsAttackAni())
            animator.SetBool(GetHash(NextSkill), false); // NextSkill keeps a clip looping
        for (var trigger = _EventTriggerStart; trigger <= _EventTriggerEnd; trigger++)
            animator.ResetTrigger(GetHash(trigger));
    }

    /// <summary>Sets the target for the effects of an attack or of a skill's step.</summary>
    public void SetAniInfo(eAniTrigger ani, ModelController? target) => mAnimator.SetAniStateBehavioursTarget(ani, target);
    public virtual bool IsBattleAniState() => mAnimator.GetFloat(GetHash(BattleNormal)) > BattleThreshold;

    /// <param name="forceset">not used</param>
    /// <returns>False if the model has this stance already.</returns>
    public bool SetBattleAniState(bool battle, bool weaponAni, bool forceset, bool skipAni)
    {
        if (IsBattleAniState() == battle)
            return false;
        PlayAniFloat(BattleNormal, battle ? 1 : 0);
        isRun = battle;
        StopCoroutine(coWeaponBone);
        coWeaponBone = null;
        var playsWeaponAni = weaponAni && !skipAni;
        if (playsWeaponAni)
            PlayAniTrigger(battle ? WeaponOut : WeaponIn);
        if (playsWeaponAni && hasWeaponStanceClip && IsActiveAndEnabled)
            coWeaponBone = StartCoroutine(CoChangeWeaponBone(battle));
        else
            ChangeWeaponBone(battle);
        return true;
    }

    /// <summary>Moves the weapon when the hand reaches the back, or when another animation begins.</summary>
    IEnumerator CoChangeWeaponBone(bool battle)
    {
        var state = battle ? WeaponOut : WeaponIn;
        var reach = battle ? DrawReach : SheatheReach;
        var start = Clock.Time;
        do
            yield return null;
        while (IsAniState(state) && Clock.Time - start < reach);
        ChangeWeaponBone(battle);
    }

    /// <summary>Whether the weapon has animations of its own (<see cref="ItemData.IsExtendWeapon"/>).</summary>
    public bool GetWeaponState() => bWeaponState;

    public bool SetWeaponState(bool isExtended)
    {
        mAnimator.SetAnimatorState(isExtended ? 1 : 0);
        bWeaponState = isExtended;
        return isExtended;
    }

    /// <summary>Stops the animation. Freezes are counted: the model moves again when the last one has ended.</summary>
    public void StartFreezeAnimator()
    {
        var speed = mAnimator.GetAniSpeed();
        if (speed > 0)
        {
            var isSlowedByHit = IsAniState(Hit) || coHitSlowDown is { IsDone: false };
            aniSpeedBackup = isSlowedByHit ? 1 : speed;
        }
        aniStopCount++;
        mAnimator.SetAniSpeed(0);
    }

    /// <returns>False if another freeze still stops the animation.</returns>
    public bool StopFreezeAnimator()
    {
        aniStopCount = Math.Max(0, aniStopCount - 1);
        if (aniStopCount == 0)
            mAnimator.SetAniSpeed(aniSpeedBackup);
        return aniStopCount == 0;
    }

    public void InitAnimator()
    {
        ResetAnimator();
        BuildAniStateBehaviours();
    }

    public void ResetAnimator()
    {
        isRun = true;
        walkAniSpeed = DefaultAniSpeed;
        runAniSpeed = DefaultAniSpeed;
        ClearAniStateBehaviors();
        ClearOverrideAnim();
        SetAniListener(enter: null, update: null, exit: null);
        ChooseIdleTime();
        timeHitAniTriggered = 0;
        aniSpeedBackup = 1;
        aniStopCount = 0;
        cooldownShock = 0;
        _attackSpeedBonus = 0;
        mAnimator.SetAniSpeed(1);
    }

    /// <summary>Resets the animator's parameters, so that the model stands idle.</summary>
    public void ResetAnimatorParameter()
    {
        var animator = mAnimator;
        animator.SetCullingMode(CullingMode.CullTransforms);
        animator.SetBool(GetHash(IsRide), false);
        animator.SetInteger(GetHash(Dead), 0);
        animator.SetFloat(GetHash(MoveAniSpeed), 1);
        animator.SetFloat(GetHash(AttackAniSpeed), 1);
        animator.SetFloat(GetHash(BattleNormal), 0);
        animator.SetFloat(GetHash(SpeedNormal), 0);
        ResetAllTrigger(nextAni: Wait);
        animator.SetTrigger(GetHash(Wait));
        Array.Clear(aniFloatCache);
        PlayWeaponAnimation(index: 0, smooth: false);
    }
}
