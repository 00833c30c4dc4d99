using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Moves the camera along a clip, or plays a cutscene.</summary>
public class CameraEffect : EffectObject
{
    sealed class CameraEffectCutscenePlayer : CutscenePlayer
    {
        protected override void OnReset()
        {
            if (_cutscene == null)
                return;
            EngineObject.Destroy(_cutscene.Object);
            // Collects the garbage that the destroyed cutscene leaves.
            if (GameManager.IsInstall)
                GameManager.Instance.FlushMemory(soft: true);
        }
    }

    const float CutsceneFadeTime = 2;

    static uint smCameraEffectKey, smCameraCutSceneEffectKey;
    static SceneObject? smCameraTarget;
    static ClipPlayer? smTargetAnimation;

    readonly CameraEffectCutscenePlayer _cutscenePlayer = new();
    EffectCameraData? mData;
    SceneObject? mCamera;
    bool _hasBegun;
    /// <summary>Times in the clip, in seconds. From fadeOut to fadeIn, the camera follows only the clip.</summary>
    float fadeOut, fadeIn, _length;

    // The camera's pose before the effect. Local, because its parent still follows the player.
    Vector3 mCameraPos;
    Quaternion mCameraQua;

    public override eEffectType eType => eEffectType.Camera;

    /// <summary>Clears the keys of the current camera effects, because new effects can get the same keys.</summary>
    internal static void ForgetCurrent() => smCameraEffectKey = smCameraCutSceneEffectKey = 0;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        _cutscenePlayer.Update();
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectCameraData;
        mCamera = EffectManager.CameraObj;
        _hasBegun = false;
        if (mData is null || mCamera == null)
            Delete();
    }

    protected override void OnPlay() => AfterStartDelay(ProcessCamera);

    protected override void OnStop()
    {
        var isCutscene = mData!.cameraEffectType == eCameraEffectType.CutScene;
        if (_hasBegun && mData.recover && !isCutscene)
            RestoreCamera();
        if (smCameraEffectKey == mKey)
        {
            smCameraEffectKey = 0;
            if (smTargetAnimation != null)
                smTargetAnimation.Object.SetActive(false);
        }
        _cutscenePlayer.Reset();
        if (smCameraCutSceneEffectKey == mKey)
            smCameraCutSceneEffectKey = 0;
        // Every camera effect returns the control to the player, even one that has not taken it.
        SetCameraControl(true);
        Delete();
    }

    void ProcessCamera()
    {
        switch (mData!.cameraEffectType)
        {
            case eCameraEffectType.Animation:
                ReplaceCurrentEffect(ref smCameraEffectKey);
                ProcessAnimationCamera();
                break;
            case eCameraEffectType.PostProcessing:
                SetTimer(mData.lifeTime, StopCall);
                break;
            case eCameraEffectType.CutScene:
                ProcessCutscene();
                break;
            default:
                // Camera effects of all other types only stop the current camera animation.
                ReplaceCurrentEffect(ref smCameraEffectKey);
                Stop();
                break;
        }
    }

    /// <summary>Stops the current camera effect, and stores the key of the new one in <paramref name="currentKey"/>.</summary>
    void ReplaceCurrentEffect(ref uint currentKey)
    {
        if (currentKey != mKey)
            EffectManager.StopEffect(currentKey);
        currentKey = mKey;
    }

    void ProcessCutscene()
    {
        var template = LoadEffectData<Template>(mData!.dataPath);
        var copy = template != null ? template.Instantiate() : null;
        var cutscene = copy != null ? copy.GetComponent<Cutscene>() : null;
        if (cutscene == null)
        {
            if (copy != null)
                EngineObject.Destroy(copy);
            Delete();
            return;
        }
        ReplaceCurrentEffect(ref smCameraCutSceneEffectKey);
        _cutscenePlayer.Reset();
        _cutscenePlayer.SetCutscene(cutscene);
        _cutscenePlayer.SetFadeIn(isFadeIn: true, CutsceneFadeTime);
        _cutscenePlayer.SetCallbackOnEnd(Stop);
        // An endTime below 0 plays the cutscene to its end.
        _cutscenePlayer.Start(startTime: 0, endTime: -1, Cutscene.WrapMode.Once);
        SetTimer(mData.lifeTime, _cutscenePlayer.SkipCutscene);
    }

    void ProcessAnimationCamera()
    {
        var clip = LoadEffectData<AnimationClip>(mData!.dataPath);
        if (clip == null || mCamera == null)
        {
            Stop();
            return;
        }
        SetCameraControl(false);
        mCameraPos = mCamera.Transform.LocalPosition;
        mCameraQua = mCamera.Transform.LocalRotation;
        _hasBegun = true;
        if (smCameraTarget == null)
        {
            smCameraTarget = EffectManager.NewChild("CameraEffectTarget");
            smTargetAnimation = new SceneObject("CameraEffectAnimator", smCameraTarget).AddComponent<ClipPlayer>();
        }
        var start = mTarget != null ? mTarget.Transform.TransformPoint(mData.v3LocalOffset) : mPos;
        smCameraTarget.Transform.Position = start + mData.v3WorldOffset;
        smCameraTarget.Transform.Rotation = mTarget != null ? mTarget.Transform.Rotation : mQua;
        smTargetAnimation!.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        smTargetAnimation.Object.SetActive(true);
        smTargetAnimation.clips = [clip];
        smTargetAnimation.Play(clip.Name);
        smTargetAnimation.Seek(0);
        _length = clip.Length;
        // The camera reaches the clip's path at fadeOut, and leaves it at fadeIn.
        fadeIn = Math.Max(0, _length - mData.fadeInTime);
        fadeOut = Math.Min(fadeIn, mData.fadeOutTime);
        SetTimer(_length, StopCall, ProcessTrackingCamera);
    }

    void ProcessTrackingCamera(float time)
    {
        if (mCamera == null)
            return;
        RestoreCamera();
        var weight = PathWeightAt(time);
        if (weight <= 0)
            return;
        var camera = mCamera.Transform;
        var path = smTargetAnimation!.Transform;
        camera.Position = Vector3.Lerp(camera.Position, path.Position, weight);
        camera.Rotation = Quaternion.Lerp(camera.Rotation, path.Rotation, weight);
    }

    /// <summary>Returns the weight of the clip's path, from 0 (the player's normal view) to 1 (only the clip).</summary>
    float PathWeightAt(float time)
    {
        if (time < fadeOut)
            return time / fadeOut;
        if (time < fadeIn)
            return 1;
        return _length > fadeIn ? 1 - (time - fadeIn) / (_length - fadeIn) : 0;
    }

    void RestoreCamera()
    {
        if (mCamera == null)
            return;
        mCamera.Transform.LocalPosition = mCameraPos;
        mCamera.Transform.LocalRotation = mCameraQua;
    }

    static void SetCameraControl(bool isOn)
    {
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.ToggleCameraControl(isOn);
    }
}
