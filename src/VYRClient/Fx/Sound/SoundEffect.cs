using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A playing sound or piece of music. A new piece of music fades out the previous one.</summary>
public class SoundEffect : EffectObject
{
    const float MusicFade = 3, MusicRise = 2;
    /// <summary>Largest random change of pitch, as a fraction of the normal pitch.</summary>
    const float PitchRange = 0.04f;

    readonly EffectTimerCallBack _processSound, _onLifeOver, _deleteNow;
    EffectSoundData? mData;
    SoundController? mSoundControl;
    /// <summary>Game time in seconds at which the sound's lifetime ends.</summary>
    float stopTime;
    float speed = 1;
    bool _isDeletingNow;

    public SoundEffect()
    {
        _processSound = ProcessSound;
        _onLifeOver = OnLifeOver;
        _deleteNow = DeleteNow;
    }

    /// <summary>The background music that is playing; null if there is none.</summary>
    public static SoundEffect? BGMSoundEffect { get; private set; }

    public override eEffectType eType => eEffectType.Sound;

    public override void InitEffect()
    {
        base.InitEffect();
        mData = null;
        mSoundControl = null;
        stopTime = 0;
        speed = 1;
        _isDeletingNow = false;
    }

    public static void ClearCurrentBGM()
    {
        BGMSoundEffect?.Stop();
        BGMSoundEffect = null;
    }

    /// <summary>Stops the sound at once, without a fade. Restarts a sound with <c>loop</c> instead.</summary>
    /// <param name="fadeTime">seconds until the effect is deleted</param>
    [PublicAPI]
    public void Stop(float fadeTime)
    {
        if (mData is { loop: true })
        {
            RePlay();
            return;
        }
        if (mSoundControl != null)
            mSoundControl.Stop(fadeTime: 0);
        Delete(fadeTime);
    }

    public void DeleteFade() => Delete(MusicFade);

    /// <summary>Fades the sound out, then deletes the effect.</summary>
    public void Delete(float fadeTime)
    {
        if (_isDeletingNow || IsDelete)
            return;
        var control = mSoundControl;
        if (control == null)
        {
            DeleteNow();
            return;
        }
        // Returns if the game is restarting or ending, because the EffectManager no longer exists.
        if (!EffectManager.IsInstall)
            return;
        // Detaches the sound from its target, which may be destroyed during the fade.
        EffectManager.AddChild(control.Object);
        ClearTimer();
        control.Stop(fadeTime);
        SetTimer(fadeTime, _deleteNow);
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectSoundData;
        // Resets the end of the sound. ProcessSound sets it again when the sound starts.
        stopTime = Clock.Time;
        if (mData?.dataPaths is not { Count: > 0 } paths)
        {
            Stop();
            return;
        }
        var isVaried = paths.Count > 1;
        // Selects one of the sound's clips. SoundController.SetData loads it from dataPath.
        mData.dataPath = paths[isVaried ? ThreadSafeRandom.Instance.Next(paths.Count) : 0];
        if (mData.mixerType == eSoundMixerType.BGM)
        {
            mSoundControl = CreateBGMSoundController();
            // Activates the new controller, which is created inactive.
            mSoundControl.Pop();
        }
        else
            mSoundControl = ResourceManager.PopType<SoundController>();
        if (mData.trackingSpeed)
            speed = Math.Max(AttackSpeedOf(FindModel()), SlowestSpeed);
        var pitch = isVaried ? 1 + PitchRange * (ThreadSafeRandom.Instance.NextSingle() * 2 - 1) : 1;
        mSoundControl.SetData(mData, speed * pitch);
    }

    protected override void OnPlay()
    {
        if (mSoundControl == null)
            Stop();
        else
            AfterStartDelay(_processSound, delayDivisor: speed);
    }

    protected override void OnStop()
    {
        // Fades out a sound with forcePlay over the rest of its lifetime.
        if (mData is { forcePlay: true } && stopTime > Clock.Time)
            Delete(fadeTime: stopTime - Clock.Time);
        else
            Delete(fadeTime: mData is { mixerType: eSoundMixerType.BGM } ? MusicFade : 0);
    }

    protected override void OnDelete()
    {
        if (BGMSoundEffect == this)
            BGMSoundEffect = null;
        if (mSoundControl != null)
        {
            if (mData!.mixerType == eSoundMixerType.BGM)
                DeleteBGMSoundController(mSoundControl);
            else
                ResourceManager.PushType(mSoundControl);
        }
        mSoundControl = null;
    }

    void DeleteNow()
    {
        // Prevents OnStop, which Delete() calls, from beginning the deletion again.
        _isDeletingNow = true;
        Delete();
    }

    void ProcessSound()
    {
        var place = mSoundControl!.Transform;
        if (mTarget != null && mData!.trackingPosition)
        {
            place.SetParent(mTarget.Transform);
            place.LocalPosition = default;
        }
        else
        {
            EffectManager.AddChild(mSoundControl.Object);
            place.Position = mTarget != null ? mTarget.Transform.Position : mPos;
        }
        PlaySound();
        var life = mData!.lifeTime / speed;
        stopTime = Clock.Time + life;
        SetTimer(life, _onLifeOver);
    }

    /// <summary>Ends the sound after its lifetime. With <c>isAutoLifeTime</c>, first waits for the clip's end.</summary>
    void OnLifeOver()
    {
        if (mData!.isAutoLifeTime && mSoundControl!.IsUnderWay)
            // Runs this method again in the next frame.
            SetTimer(float.Epsilon, _onLifeOver);
        else
            Stop();
    }

    void PlaySound()
    {
        if (mData!.mixerType != eSoundMixerType.BGM)
        {
            mSoundControl!.Play(fadeTime: 0);
            return;
        }
        var before = BGMSoundEffect;
        var beforeKey = before?.Key ?? 0;
        var beforeId = before?.Data?.id ?? 0;
        BGMSoundEffect = this;
        if (before != this)
            before?.DeleteFade();
        mSoundControl!.Play(MusicRise);
        EventManager.Trigger.GetEffectTrigger().OnChangedBGM(beforeKey, beforeId, Key, mData.id);
    }

    /// <summary>Creates a controller outside of the scene, because music plays on when the scene ends.</summary>
    static SoundController CreateBGMSoundController()
    {
        var made = new SceneObject("BGMSoundController");
        DontDestroyOnLoadManager.DontDestroyOnLoad(made);
        var controller = made.AddComponent<SoundController>();
        EffectManager.AddChild(made);
        // Deactivates the object until SoundController.Pop is called.
        made.SetActive(false);
        return controller;
    }

    static void DeleteBGMSoundController(SoundController controller)
    {
        controller.Push();
        EngineObject.Destroy(controller.Object);
    }
}
