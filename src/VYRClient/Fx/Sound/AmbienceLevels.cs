using Engine;

namespace VYRClient;

/// <summary>Raises the slots of the <see cref="SoundEnvController"/> on its object to their volumes, softly, when its scene begins.</summary>
public class AmbienceLevels : Component, IEachFrame
{
    const float RiseSeconds = 3;

    public float[] volumes = [];

    float _share;

    public void EachFrame()
    {
        _share = Math.Min(_share + Clock.Delta / RiseSeconds, 1);
        var ambience = GetComponent<SoundEnvController>()!;
        for (var i = 0; i < volumes.Length; i++)
            ambience.UpdateVolume(i, volumes[i] * _share);
        Enabled = _share < 1;
    }
}
