using Engine;

namespace VYRClient;

/// <summary>Fades in a scene's ambient sounds when the scene begins. The <see cref="SoundEnvController"/> on the same object plays them.</summary>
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
