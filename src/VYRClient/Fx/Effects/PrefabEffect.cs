/*
 * Plays a pooled prefab for an effect. SetData takes a PrefabController from the ResourceManager,
 * and OnPlay sets its speed and waits for the start delay. ProcessPrefab then places the object,
 * attaches it or follows its target through ProcessTracking, and starts the lifetime timer. When
 * the effect stops, OnStop lets the particles fade before deletion, and OnDelete gives the
 * controller back. The timers, mTrackingTransform and isCreatePrefab link these steps, so
 * InitEffect must clear the state before an instance is used again.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an object on a character, on one of its bones, or at a position.</summary>
public class PrefabEffect : EffectObject
{
    readonly EffectTimerCallBack _processPrefab;
    readonly EffectUpdateCallBack _track;
    protected EffectPrefabData? mData;
    protected Transform? mTrackingTransform;
    protected PrefabController? mPrefabController;
    /// <summary>Duration of the particles' fade-out in seconds; 0 until the effect is stopped.</summary>
    float stopTimer;
    /// <summary>Whether <see cref="CreatePrefabObject"/> has run.</summary>
    bool isCreatePrefab;
    bool paused;

    public PrefabEffect()
    {
        _processPrefab = () => ProcessPrefab(FindModel());
        _track = ProcessTracking;
    }

    public PrefabController? controller => mPrefabController;

    public override eEffectType eType => eEffectType.Prefab;

    public override void InitEffect()
    {
        base.InitEffect();
        mData = null;
        mTrackingTransform = null;
        mPrefabController = null;
        // A leftover stopTimer would make OnStop return at once, and a leftover isCreatePrefab
        // would skip the placement.
        stopTimer = 0;
        isCreatePrefab = paused = false;
    }

    protected override void SetData() => TakeController(asyncLoad: true);

    protected void TakeController(bool asyncLoad)
    {
        mData = mEffectData as EffectPrefabData;
        // Without a usable path no controller is taken, so mPrefabController stays null and OnStop
        // has nothing to fade.
        if (mData is null or { dataPath: null or "" or "0" })
        {
            Stop();
            return;
        }
        mPrefabController = ResourceManager.PopType<PrefabController>();
        mPrefabController.SetData(mData, asyncLoad);
    }

    protected override void OnPlay()
    {
        // With trackingSpeed, the attack speed scales everything: data speed 1.5 and attack speed
        // 2 give 3, which also divides the start delay and, in ProcessPrefab, the lifetime.
        var speed = mData!.trackingSpeed ? mData.speed * AttackSpeedOf(FindModel()) : mData.speed;
        mPrefabController!.speed = speed;
        AfterStartDelay(_processPrefab, delayDivisor: mData.trackingSpeed ? speed : 1);
    }

    protected override void OnStop()
    {
        // A fade-out is already running; a second stop must not restart its timer.
        if (stopTimer != 0)
            return;
        ClearTimer();
        // With forceStop, or without a controller, stopTimer stays 0 and the effect is deleted at
        // once.
        if (mData is { forceStop: false } && mPrefabController != null)
            stopTimer = mPrefabController.StopParticle();
        if (stopTimer != 0)
            SetTimer(stopTimer, DeleteCall);
        else
            Delete();
    }

    protected override void OnDelete()
    {
        ClearTimer();
        if (mPrefabController != null)
        {
            mPrefabController.Stop();
            ResourceManager.PushType(mPrefabController);
        }
        mPrefabController = null;
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    public override void Pause()
    {
        if (mPrefabController != null)
            mPrefabController.PauseParticle();
        // Lets Resume tell a real pause from a call without one, which must not restart the
        // particles.
        paused = true;
    }

    public override void Resume()
    {
        if (mPrefabController != null)
        {
            mPrefabController.ResumeParticle();
            // Plays a paused effect again from its start if it has already begun.
            if (paused && isCreatePrefab)
                mPrefabController.Play();
        }
        paused = false;
    }

    /// <summary>Returns a model's bone or another object's child, by name.</summary>
    public static Transform? GetChildGameObjectTransform(SceneObject target, string name)
    {
        var model = target.GetComponent<ModelController>();
        if (model != null)
            return model.FindBone(name);
        var found = target.FindDeep(name);
        return found != null ? found.Transform : null;
    }

    protected virtual void ProcessPrefab(ModelController? model)
    {
        // Sets mTrackingTransform, unless the target was destroyed during the start delay.
        CreatePrefabObject();
        var prefab = mPrefabController;
        // A lifeTime of 0 shows nothing: the effect stops before Play is called.
        if (mTrackingTransform == null || prefab == null || mData!.lifeTime == 0)
        {
            Stop();
            return;
        }
        // SlowestSpeed keeps the divisor from falling to a very small speed, which would stretch
        // the lifetime enormously.
        var life = mData.trackingSpeed ? mData.lifeTime / Math.Max(prefab.speed, SlowestSpeed) : mData.lifeTime;
        // A child follows position and rotation through its parent, so this case needs no
        // callback. Ground tracking can't use it, because the height must be calculated anew as
        // the target moves.
        if (mTarget != null && mData is { trackingPosition: true, trackingRotation: true, trackingGround: false })
        {
            prefab.Transform.SetParent(mTrackingTransform);
            prefab.Transform.LocalPosition = mData.GetV3OffsetLocal();
            SetTimer(life, StopCall);
        }
        else
        {
            // Makes the object a child of the manager, at the position that CreatePrefabObject has set.
            EffectManager.AddChild(prefab.Object);
            // Without a target, mTrackingTransform is the object's own transform. Tracking it
            // would add the offsets again on each update, and the object would drift away.
            var tracks = mTarget != null && (mData.trackingPosition || mData.trackingRotation);
            SetTimer(life, StopCall, tracks ? _track : null);
        }
        if (mData.trackingGround)
            prefab.Transform.Position = OnGround(prefab.Transform.Position);
        // The factors multiply: a data scale of 2, a model scale of 1.5 and a model size of 2 give
        // 6.
        var scale = mData.GetV3Scale();
        if (model != null)
        {
            if (mData.trackingModelScale)
                scale *= model.Transform.LocalScale;
            if (mData.trackingModelSize)
                scale *= model.GetModelSize();
        }
        prefab.Transform.LocalScale = scale;
        prefab.Play();
    }

    /// <summary>Despite its name, places the object at its start position. Does nothing when the effect plays again.</summary>
    protected virtual void CreatePrefabObject()
    {
        if (isCreatePrefab || mPrefabController == null)
            return;
        isCreatePrefab = true;
        // Returns if the target was destroyed during the start delay. ProcessPrefab then stops the effect.
        if (mTarget == null && !ReferenceEquals(mTarget, null))
            return;
        if (mTarget != null)
        {
            var bone = string.IsNullOrEmpty(mData!.bone) ? null : GetChildGameObjectTransform(mTarget, mData.bone);
            mTrackingTransform = bone != null ? bone : mTarget.Transform;
        }
        var callerOffset = Prop;
        var start = callerOffset + (mTrackingTransform == null ? mPos + mData!.GetV3Offset() : PositionOn(mTrackingTransform));
        if (mTrackingTransform != null && mData is { trackingRotation: true, trackingRotationReset: true })
            mQua = mTrackingTransform.Rotation;
        // Changes mQua in place, so running this twice would turn the object twice; isCreatePrefab
        // prevents that.
        if (mData!.GetV3Rotation() != Vector3.Zero)
            mQua *= Angles.ToRotation(mData.GetV3Rotation());
        var place = mPrefabController.Transform;
        place.Position = start;
        place.Rotation = mQua;
        // Uses the effect's own transform if there is no target to track.
        if (mTrackingTransform == null)
            mTrackingTransform = place;
    }

    void ProcessTracking(float elapsed)
    {
        if (mTrackingTransform == null || mPrefabController == null)
        {
            Stop();
            return;
        }
        var place = mPrefabController.Transform;
        if (mData!.trackingPosition)
        {
            var position = PositionOn(mTrackingTransform);
            place.Position = mData.trackingGround ? OnGround(position) : position;
        }
        if (mData.trackingRotation)
            place.Rotation = mTrackingTransform.Rotation;
    }

    /// <summary>
    /// The local offset turns and scales with the transform, the other is added along the world
    /// axes. For an unscaled transform at (10, 0, 0), turned 180° about Y, a local (1, 0, 0) and a
    /// world (0, 2, 0) give (9, 2, 0).
    /// </summary>
    Vector3 PositionOn(Transform transform)
    {
        var offset = mData!.GetV3OffsetLocal();
        var position = offset == Vector3.Zero ? transform.Position : transform.TransformPoint(offset);
        return position + mData.GetV3Offset();
    }

    static Vector3 OnGround(Vector3 point)
    {
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.CalcNavHeight(ref point);
        return point;
    }
}
