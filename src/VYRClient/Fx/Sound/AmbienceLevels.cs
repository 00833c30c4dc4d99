using Engine;

namespace VYRClient;

/// <summary>Fades in the ambient sounds of <see cref="SoundEnvController"/> when a scene begins.</summary>
public class AmbienceLevels : Component, IEachFrame
{
    const float RiseSeconds = 3;

    public float[] volumes = [];

    float _fraction;

    public void EachFrame()
    {
        _fraction = Math.Min(_fraction + Clock.Delta / RiseSeconds, 1);
        var ambience = GetComponent<SoundEnvController>()!;
        for (var i = 0; i < volumes.Length; i++)
            ambience.UpdateVolume(i, volumes[i] * _fraction);
        Enabled = _fraction < 1;
    }
}
