using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The model of a mount. Only the player's own mount shows effects.</summary>
public class HorseModelController : ModelBase
{
    /// <summary>Speed of the unscaled run animation, in metres a second.</summary>
    const float RunSpeed = 10;
    const float JumpPause = 1, IdlePause = 2;
    const int IdleRateStep = 5, IdleRateLoss = 10;

    static readonly int WaitState = Animator.HashOf("waitBlended");

    public float ModelScale = 1;

    /// <summary>Vertical offset of the rider from the saddle in metres, by class.</summary>
    public float[] RideSaddleOffsetY = [-0.2f, -0.1f, -0.1f, -0.05f];

    public Transform? saddleTrans;

    /// <summary>Key of the rider's animation clip, from <see cref="HorseModelData.PCAniType"/>.</summary>
    public string horseType = "";

    public bool hasIdleClip;
    public HorseModelData? horseModelData;

    /// <summary>Chance of an idle motion, in percent.</summary>
    int idleRate;
    Coroutine? coIdleMotion;
    uint currentEffectId;
    double lastTimeJump = double.NegativeInfinity;
    ZoneCharacterControl? _zcc;

    bool IsOwn => _zcc != null && _zcc == ZonePlayer.OwnCharacter;
    ModelEffectData? OwnEffects => IsOwn && _zcc!.GetRideModel() == this ? GetModelEffects() : null;

    public override ModelEffectData? GetModelEffects() => horseModelData?.modelEffects;
    public override bool ModelDataNULL() => horseModelData is null;

    public void SetZCC(ZoneCharacterControl? zcc) => _zcc = zcc;

    [PublicAPI]
    public void SetModelSize(float size)
    {
        if (size == ModelScale)
            return;
        ModelScale = size;
        Transform.LocalScale = new Vector3(size);
    }

    public override void OnPop()
    {
        Transform.LocalScale = new Vector3(ModelScale);
        BuildAniStateBehaviours();
    }

    public override void OnPush()
    {
        ModelScale = 1;
        _zcc = null;
        DeleteSpeedNormalEffect();
        base.OnPush();
    }

    public override void BuildAniStateBehaviours() => mAnimator.BuildAniStateBehaviours(OnEnterAni, update: null, OnExitAni);

    public override void OnEnterAni(AniStateDelegate asd, AnimatorStateInfo stateInfo)
    {
        if (asd.aniType == eAniTrigger.Jump && IsOwn)
            ZonePlayer.Instance.SendJump();
    }

    public override void OnExitAni(AniStateDelegate asd, AnimatorStateInfo stateInfo)
    {
        if (asd.aniType == eAniTrigger.Jump && IsOwn)
            ZonePlayer.Instance.SendJumpEnd();
    }

    /// <summary>Matches the run animation to <paramref name="curSpeed"/>, in metres a second. At 0, the animation fades out at its last speed.</summary>
    public void AnimateMove(float curSpeed)
    {
        if (ModelDataNULL() || !Object.Active)
            return;
        // Sets the speed of the run animation. Despite its name, AnimateFlightSpeed is not only for flights.
        if (curSpeed != 0)
            AnimateFlightSpeed(curSpeed / RunSpeed / ModelScale);
        mAnimator.SetFloat(GetHash(eAniTrigger.SpeedNormal), Math.Clamp(curSpeed, 0, 1));
    }

    /// <param name="blend">position in the flight's blend tree: 0.1 flaps, 1.1 glides, 2.1 dives; 0 for none of them</param>
    /// <param name="aniSpeed">playback speed</param>
    public void AnimateFlight(float blend, float aniSpeed)
    {
        if (!Object.Active)
            return;
        AnimateFlightSpeed(aniSpeed);
        DeleteSpeedNormalEffect();
        if (blend > 0 && OwnEffects is { } effects)
        {
            var isFlapping = blend <= 0.5f;
            // Plays the effect for running or walking, because flights have no effects of their own.
            currentEffectId = PlayEffect(isFlapping ? effects.run : effects.walk);
        }
        mAnimator.SetFloat(GetHash(eAniTrigger.SpeedNormal), blend);
    }

    /// <summary>Sets the playback speed of the movement animation, in flights and on the ground.</summary>
    public void AnimateFlightSpeed(float aniSpeed) => mAnimator.SetFloat(GetHash(eAniTrigger.MoveAniSpeed), aniSpeed);

    public void PlayAnimation(eAniTrigger ani)
    {
        if (!Object.Active)
            return;
        if (OwnEffects is { } effects)
        {
            DeleteSpeedNormalEffect();
            if (ani == eAniTrigger.Jump)
            {
                // Ignores jumps of the player's own mount that follow the last jump too quickly.
                if (Clock.RealTime - lastTimeJump < JumpPause)
                    return;
                lastTimeJump = Clock.RealTime;
            }
            PlayEffect(EffectOf(ani, effects));
        }
        mAnimator.SetTrigger(GetHash(ani));
        // Each Wait trigger raises the chance that the mount plays its idle motion.
        if (ani == eAniTrigger.Wait)
            IdleMotionEvent(rate: IdleRateStep);
    }

    static int EffectOf(eAniTrigger ani, ModelEffectData effects) => ani switch
    {
        eAniTrigger.Idle => effects.idle,
        eAniTrigger.Wait => effects.wait,
        eAniTrigger.StandUp => effects.standUp,
        eAniTrigger.Hit => effects.hit,
        eAniTrigger.Jump => effects.jump,
        _ => 0,
    };

    /// <summary>Raises the chance that the mount plays its idle motion.</summary>
    /// <param name="rate">added to the chance, in percent</param>
    public void IdleMotionEvent(int rate)
    {
        // Without an idle clip, only the time that the mount has waited raises the chance.
        if (!hasIdleClip)
            return;
        idleRate += rate;
        StartIdleMotionLoop();
    }

    public void DeleteSpeedNormalEffect()
    {
        StopEffect(currentEffectId);
        currentEffectId = 0;
    }

    public uint PlayEffect(int effectId) => EffectManager.PlayEffect(effectId, Object);
    public void StopEffect(uint key) => EffectManager.StopEffect(key);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartIdleMotionLoop();
    }

    protected override void OnDisabled()
    {
        StopCoroutine(coIdleMotion);
        base.OnDisabled();
    }

    void StartIdleMotionLoop()
    {
        var isRunning = coIdleMotion is { IsDone: false };
        if (IsActiveAndEnabled && !isRunning)
            coIdleMotion = StartCoroutine(CoIdleMotion());
    }

    /// <summary>Plays idle motions at random intervals while the mount stands still.</summary>
    IEnumerator CoIdleMotion()
    {
        while (true)
        {
            if (idleRate < ThreadSafeRandom.Instance.Next(100))
            {
                yield return Waiters.Seconds(IdlePause);
                idleRate += IdleRateStep;
            }
            else if (mAnimator.GetCurrentAnimatorStateInfo().ShortNameHash == WaitState)
            {
                PlayAnimation(eAniTrigger.Idle);
                // Waits for the length of the waiting animation, because the idle motion is not the current state yet.
                yield return Waiters.Seconds(mAnimator.GetCurrentAnimatorStateInfo().Length);
                idleRate = 0;
            }
            else
            {
                // Lowers idleRate without a yield, until the loop reaches the branch with IdlePause.
                idleRate -= IdleRateLoss;
            }
        }
    }
}
