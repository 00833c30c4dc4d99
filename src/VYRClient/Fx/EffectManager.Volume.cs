/*
 * Sets the loudness of the sound groups in decibels from the player's settings, which run from 0
 * to 1. SetVolume reads the settings and passes each to SetMixerGroupVolume, which scales it
 * against the level that the group had when the class was initialized. OnWake calls SetVolume
 * once, so later changes to the settings need another call.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Volumes of the sound groups.
public partial class EffectManager
{
    const float QuietestDecibels = -30, SilentDecibels = -80;

    /// <summary>
    /// The groups of both mixers, in this order, must match the values of eSoundMixerType, which
    /// index MixerGroup. Static fields initialize from top to bottom, so the mixers must stay above
    /// the arrays built from them.
    /// </summary>
    static readonly AudioMixer MaseterMixer = new("MasterMixer", nameof(eSoundMixerType.BGM), nameof(eSoundMixerType.UI));
    static readonly AudioMixer WorldMixer = new("WorldMixer", nameof(eSoundMixerType.Effect), nameof(eSoundMixerType.Environment), nameof(eSoundMixerType.Voice));

    /// <summary>The sound groups, indexed by <see cref="eSoundMixerType"/>.</summary>
    static readonly AudioGroup[] MixerGroup = [.. MaseterMixer.Groups, .. WorldMixer.Groups];

    /// <summary>Decibels of each group at full volume.</summary>
    static readonly float[] MixerDefaultVolume = [.. MixerGroup.Select(group => group.Decibels)];

    /// <summary>
    /// The cast turns negative values into huge ones, so one comparison rejects both ends.
    /// </summary>
    public static AudioGroup? GetMixerGroup(eSoundMixerType type) => (uint)type < (uint)MixerGroup.Length ? MixerGroup[(int)type] : null;

    /// <param name="volume">0 (silence) to 1</param>
    public static void SetMixerGroupVolume(eSoundMixerType type, float volume)
    {
        if (GetMixerGroup(type) is not { } group)
            return;
        // With a default of 0 dB, volume 0.5 gives -15 dB; volume 0 gives -30 dB, which the next
        // line lowers to -80.
        var level = float.Lerp(QuietestDecibels, MixerDefaultVolume[(int)type], Math.Clamp(volume, 0, 1));
        group.Decibels = level <= QuietestDecibels ? SilentDecibels : level;
    }

    /// <summary>Applies the volumes that the player has set on this device.</summary>
    public static void SetVolume()
    {
        if (!GameConfig.IsInstall)
            return;
        var device = GameConfig.Device;
        SetMixerGroupVolume(eSoundMixerType.BGM, device.fBGMVolume);
        SetMixerGroupVolume(eSoundMixerType.UI, device.fEffectSoundVolume);
        SetMixerGroupVolume(eSoundMixerType.Effect, device.fEffectSoundVolume);
        SetMixerGroupVolume(eSoundMixerType.Environment, device.fEnvironmentVolume);
        SetMixerGroupVolume(eSoundMixerType.Voice, device.fVoiceSoundVolume);
    }
}
