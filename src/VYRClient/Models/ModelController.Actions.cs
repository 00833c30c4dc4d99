using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Gestures, riding and hits.
public partial class ModelController
{
    const string ExtendedRide = "OVER";
    const float GestureStart = 0.3f, GestureOverlap = 0.4f, OwnFlinchPause = 1;

    /// <summary>Remaining seconds of the stagger after a hit.</summary>
    public float cooldownShock;

    int baseCharacterId = -1;
    Coroutine? coEventAction, coPlayRide, coRefreshRide, coHitSlowDown;

    /// <summary>Plays an action clip, such as a gesture. Does nothing while another action clip is loading.</summary>
    public void PlayEventAction(string name)
    {
        var isBeginning = coEventAction is { IsDone: false };
        if (IsActiveAndEnabled && !isBeginning)
            coEventAction = StartCoroutine(CoEventAction(FindOverrideAniInfo(actionOverrideAniInfos, name)));
    }

    public void PlaySocialAni(eSocialActionType type, bool playForce = false) => PlayEventAction(type.GetString());
    public void PlaySocialAni(string name) => PlaySocialAni(ETCUtils.ParseEnum<eSocialActionType>(name));
    [PublicAPI] public void PlaySocialAni(eSocialActionType type1, eSocialActionType type2) => Run(CoSocialPair(type1, type2));

    /// <summary>Sets the class, which decides how high the rider sits on a mount.</summary>
    public void SetBaseClassType(int classType) => baseCharacterId = classType;

    /// <summary>Seats the model on a mount. If the riding clip is missing, only runs the callback.</summary>
    public void PlayRideAnimation(HorseModelController mount, Action? callback)
    {
        CancelRideAnimation();
        coPlayRide = Run(CoPlayRideAnimation(mount, callback));
    }

    public void CancelRideAnimation() => StopCoroutine(coPlayRide);

    /// <summary>Updates the riding animation after a change of weapons.</summary>
    public void RefreshRideAnimation(HorseModelController mount)
    {
        StopCoroutine(coRefreshRide);
        coRefreshRide = Run(CoRefreshRideAnimation(mount));
    }

    [PublicAPI]
    public void LoadRideAnimation(HorseModelController mount, Action<bool>? callback) =>
        LoadOverrideClip(eAniOverrideType.RIDE, FindOverrideAniInfo(rideOverrideAniInfos, mount.horseType), callback);

    public bool UnRide(Transform node)
    {
        CancelRideAnimation();
        Seat(node, height: 0, rides: false);
        return true;
    }

    [PublicAPI] public void PlayEffect(int effectId) => mEffect?.PlayEffect(effectId);

    /// <summary>Makes the model flash and flinch, and plays the effects of a hit.</summary>
    /// <param name="effectId">effect of the attack or skill; 0 for none</param>
    /// <param name="playMatHit">true to play a general impact effect; critical hits always play one</param>
    /// <param name="bulletEffectID">effect of the attacker's ammunition; 0 for none</param>
    /// <param name="projectileRemoteEffectID">effect of the skill's projectile; 0 for none</param>
    /// <param name="isIgnoreEffectID">true to skip <paramref name="effectId"/>, false to play it</param>
    /// <param name="delayFrameSpeed">playback speed of the flinch animation; 1 is the normal speed</param>
    public void OnHitEffect(Vector3 direction, int effectId, eActionResultType hitType, bool playMatHit, int bulletEffectID, int projectileRemoteEffectID,
        bool isIgnoreEffectID, bool isCri, float delayFrameSpeed)
    {
        if (!IsActiveAndEnabled)
            return;
        HitGlitterEffect();
        PlayHitAnimation(delayFrameSpeed);
        if (!isIgnoreEffectID)
            EffectManager.PlayHitLinkEffect(effectId, this, direction, remoteHit: false);
        EffectManager.PlayHitLinkEffect(projectileRemoteEffectID, this, direction, remoteHit: true);
        if (isCri || playMatHit)
            EffectManager.PlayBlowEffect(isCri ? EffectManager.eEffectId.CriticalHit : EffectManager.eEffectId.NormalHit, this, direction);
        if (hitType != eActionResultType.NormalAttack)
            return;
        if (playMatHit)
            EffectManager.PlayEffect((int)EffectManager.eEffectId.MatHit, Object);
        EffectManager.PlayHitLinkEffect(bulletEffectID, this, direction, remoteHit: projectileRemoteEffectID != 0);
    }

    /// <param name="delayFrameSpeed">playback speed of the flinch animation; 1 is the normal speed</param>
    public void ApplyHitAnimation(float delayFrameSpeed)
    {
        // Selects the standing clip, because a flinching model does not walk.
        SetAniSpeedFloat(0);
        PlayAniTrigger(eAniTrigger.Hit);
        var isShocked = delayFrameSpeed != 1;
        if (!isShocked || aniStopCount > 0 || !IsActiveAndEnabled)
            return;
        StopCoroutine(coHitSlowDown);
        coHitSlowDown = StartCoroutine(CoHitSlowDown(delayFrameSpeed));
    }

    /// <summary>Plays the flinch animation, but never while a normal attack of the model still has to land.</summary>
    void PlayHitAnimation(float delayFrameSpeed)
    {
        var hasJustFlinched = Clock.Time - timeHitAniTriggered < OwnFlinchPause;
        var isShocked = delayFrameSpeed != 1;
        // Skips a second flinch shortly after the first. Otherwise, a group of monsters could hold the player's character in place.
        if (IsOwn && hasJustFlinched && !isShocked)
            return;
        if (!IsBeforeLastBlow())
            ApplyHitAnimation(delayFrameSpeed);
    }

    bool IsBeforeLastBlow()
    {
        if (mAnimator.GetCurrentAnimatorStateDelegate(0) is not SkillAniStateBehaviour attack || !attack.aniType.IsAttackAni())
            return false;
        // Returns true until the last hit of the attack, or if the attack has no hit times.
        return attack.info.applyTime is not [.., var last] || Clock.Time <= attack.timeStart + last;
    }

    IEnumerator CoHitSlowDown(float delayFrameSpeed)
    {
        while (cooldownShock > 0)
        {
            if (aniStopCount == 0)
                mAnimator.SetAniSpeed(IsAniState(eAniTrigger.Hit) ? delayFrameSpeed : aniSpeedBackup);
            yield return null;
            // Skips the player's own character, because ZonePlayer counts down its cooldownShock.
            if (!IsOwn)
                cooldownShock = Math.Max(0, cooldownShock - Clock.Delta);
        }
        if (aniStopCount == 0)
            mAnimator.SetAniSpeed(aniSpeedBackup);
    }

    IEnumerator CoEventAction(OverrideAniInfo? row)
    {
        var loaded = false;
        yield return CoLoadOverrideClip(eAniOverrideType.ACTION, row, result => loaded = result);
        if (!loaded || row is null)
            yield break;
        ApplyOverrideClipsToRuntimeAnimator();
        yield return null;
        // Sets NextSkill for a looping clip, because the animator repeats the clip while NextSkill is true.
        PlayAniBool(eAniTrigger.NextSkill, row.isLooping);
        PlayAniTrigger(eAniTrigger.Action);
    }

    IEnumerator CoSocialPair(eSocialActionType first, eSocialActionType second)
    {
        PlaySocialAni(first);
        yield return Waiters.Seconds(GestureStart);
        if (GetActionAnimationClip() is not { } clip)
            yield break;
        yield return Waiters.Seconds(clip.Length - GestureOverlap);
        PlaySocialAni(second);
    }

    IEnumerator CoPlayRideAnimation(HorseModelController mount, Action? callback)
    {
        var loaded = false;
        yield return CoRefreshRideAnimation(mount, () => loaded = true);
        if (loaded && mount != null && mount.saddleTrans != null)
            Seat(mount.saddleTrans, mount.RideSaddleOffsetY.ElementAtOrDefault(baseCharacterId - 1), rides: true);
        else if (loaded && mount != null)
            Seat(mount.Transform, height: 0, rides: true);
        callback?.Invoke();
    }

    IEnumerator CoRefreshRideAnimation(HorseModelController mount, Action? applied = null)
    {
        // Looks for the special riding clip that some mounts have for weapons with their own animations.
        var extended = bWeaponState ? FindOverrideAniInfo(rideOverrideAniInfos, mount.horseType + ExtendedRide) : null;
        var row = extended ?? FindOverrideAniInfo(rideOverrideAniInfos, mount.horseType);
        return CoLoadOverrideClip(eAniOverrideType.RIDE, row, loaded =>
        {
            if (!loaded)
                return;
            ApplyOverrideClipsToRuntimeAnimator();
            applied?.Invoke();
        });
    }

    /// <summary>Attaches the model to a mount's saddle or detaches it, without changing the model's size.</summary>
    /// <param name="node">the saddle, or the model's new parent after the ride</param>
    void Seat(Transform node, float height, bool rides)
    {
        Transform.SetParent(node, keepWorld: true);
        Transform.SetLocal(new Vector3(0, height, 0), Quaternion.Identity, Transform.LocalScale);
        ResetAllTrigger(nextAni: eAniTrigger.IsRide);
        mAnimator.SetBool(GetHash(eAniTrigger.IsRide), rides);
    }
}
