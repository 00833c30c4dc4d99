namespace VYRClient;

public abstract partial class UIBase
{
    public bool IsPlayOpenSound;
    public bool IsPlayClickSound;

    /// <summary>The effect that sounds when the interface opens, 0 for none.</summary>
    public int openSoundId;

    uint openSoundKey;
    uint playSoundKey;

    public void PlayOpenSound(bool isForce)
    {
        StopOpenSound();
        if ((isForce || IsPlayOpenSound) && openSoundId != 0)
            openSoundKey = EffectManager.PlayEffect(openSoundId);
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
