using Engine;

namespace VYRClient;

public abstract partial class UIBase
{
    public bool IsPlayOpenSound;
    public bool IsPlayClickSound;

    /// <summary>The effect that sounds when the window opens, 0 for none.</summary>
    public int openSoundId;

    /// <summary>The same for closing.</summary>
    public int closeSoundId;

    static uint _closeSoundKey;
    static int _openedFrame, _closedFrame;

    uint openSoundKey;
    uint playSoundKey;

    public void PlayOpenSound(bool isForce)
    {
        StopOpenSound();
        // What opens together is heard once.
        if ((!isForce && !IsPlayOpenSound) || openSoundId == 0 || _openedFrame == Clock.FrameCount)
            return;
        openSoundKey = EffectManager.PlayEffect(openSoundId);
        _openedFrame = Clock.FrameCount;
        if (_closedFrame == _openedFrame)
            Stop(ref _closeSoundKey);
    }

    /// <summary>A window that makes room for another in the same frame closes in silence.</summary>
    void PlayCloseSound()
    {
        if (!IsPlayOpenSound || closeSoundId == 0 || Clock.FrameCount == _openedFrame || Clock.FrameCount == _closedFrame)
            return;
        _closeSoundKey = EffectManager.PlayEffect(closeSoundId);
        _closedFrame = Clock.FrameCount;
    }

    public void StopOpenSound() => Stop(ref openSoundKey);

    /// <summary>Plays a sound in place of the one before.</summary>
    public void PlaySound(int effectId)
    {
        StopPlaySound();
        if (effectId != 0)
            playSoundKey = EffectManager.PlayEffect(effectId);
    }

    public void StopPlaySound() => Stop(ref playSoundKey);

    static void Stop(ref uint key)
    {
        if (key != 0)
            EffectManager.StopEffect(key);
        key = 0;
    }
}
