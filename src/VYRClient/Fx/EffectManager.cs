using Engine;

namespace VYRClient;

/// <summary>Knows which effects are playing, by the key that their start gave.</summary>
public partial class EffectManager
{
    readonly record struct Playing(int EffectId, double Ends);

    /// <summary>No sound or flash of the interface lasts longer.</summary>
    const double LongestSeconds = 30;

    static readonly Dictionary<uint, Playing> _playing = [];
    static uint _lastKey;

    /// <summary>The object of the camera that shows the 3D effects, or none.</summary>
    public static SceneObject? CameraObj { get; set; }

    /// <summary>The effects that play now.</summary>
    public static IEnumerable<int> PlayingIds => _playing.Values.Select(playing => playing.EffectId);

    /// <summary>Plays on the target, or as a mere sound.</summary>
    /// <returns>the playing effect's key, 0 when nothing plays</returns>
    public static uint PlayEffect(int effectId, SceneObject? target = null)
    {
        if (effectId <= 0)
            return 0;
        foreach (var (key, playing) in _playing)
        {
            if (playing.Ends < Clock.ExactTime || playing.Ends > Clock.ExactTime + LongestSeconds)
                _playing.Remove(key);
        }
        _playing.Add(++_lastKey, new Playing(effectId, Clock.ExactTime + LongestSeconds));
        return _lastKey;
    }

    /// <summary>Plays once at a place.</summary>
    public static uint PlayEffect(int effectId, System.Numerics.Vector3 position) => PlayEffect(effectId);

    /// <returns>the effect's id, or 0 when it no longer plays</returns>
    public static int StopEffect(uint key) => _playing.Remove(key, out var playing) ? playing.EffectId : 0;

    public static void DeleteEffect2(uint key) => _playing.Remove(key);

    /// <summary>Ends every effect, and every sound too if asked.</summary>
    public static void DeleteEffectAll(bool removeSound)
    {
        if (removeSound)
            _playing.Clear();
    }
}
