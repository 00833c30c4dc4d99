using Engine;

namespace VYRClient;

public abstract partial class UIBase
{
    public bool IsPlayOpenSound;
    public bool IsPlayClickSound;

    /// <summary>Id of the sound effect that plays when the window opens; 0 for none.</summary>
    public int openSoundId;

    /// <summary>Id of the sound effect that plays when the window closes; 0 for none.</summary>
    public int closeSoundId;

    static uint _closeSoundKey;
    static int _openedFrame, _closedFrame;

    uint openSoundKey;
    uint playSoundKey;

    public void PlayOpenSound(bool isForce)
    {
        StopOpenSound();
        // Skips the sound if it is switched off, or if another window's opening sound began in this frame.
        if ((!isForce && !IsPlayOpenSound) || openSoundId == 0 || _openedFrame == Clock.FrameCount)
            return;
        openSoundKey = EffectManager.PlayEffect(openSoundId);
        _openedFrame = Clock.FrameCount;
        // Stops a closing sound that began in this frame, because the opening sound replaces it.
        if (_closedFrame == _openedFrame)
            Stop(ref _closeSoundKey);
    }

    /// <summary>Plays the closing sound, unless another window sound has played in this frame.</summary>
    void PlayCloseSound()
    {
        // Checks IsPlayOpenSound, because it switches both the opening and the closing sound.
        if (!IsPlayOpenSound || closeSoundId == 0 || Clock.FrameCount == _openedFrame || Clock.FrameCount == _closedFrame)
            return;
        _closeSoundKey = EffectManager.PlayEffect(closeSoundId);
        _closedFrame = Clock.FrameCount;
    }

    public void StopOpenSound() => Stop(ref openSoundKey);

    /// <summary>Plays a sound effect. Stops the one that the previous call has started.</summary>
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
