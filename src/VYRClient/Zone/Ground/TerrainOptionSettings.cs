using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Holds the view distances of a zone's scenery, and connects its sounds to the volume settings.</summary>
public class TerrainOptionSettings : Component
{
    public float distanceCullLayer1 = 100, distanceCullLayer2 = 200, distanceCullLayer3 = 300, distanceCullLayer4 = 400, distanceCullLayer5 = 500;

    /// <summary>Returns the view distance in metres for each of the engine's layers. 0 means no limit.</summary>
    public float[] LayerDistances()
    {
        var distances = new float[Layers.Count];
        distances[Layers.Cull1] = distanceCullLayer1;
        distances[Layers.Cull2] = distanceCullLayer2;
        distances[Layers.Cull3] = distanceCullLayer3;
        distances[Layers.Cull4] = distanceCullLayer4;
        distances[Layers.Cull5] = distanceCullLayer5;
        return distances;
    }

    protected override void OnStart()
    {
        foreach (var source in Object.AllInChildren<AudioSource>())
        {
            // Replaces the sound's mixer group with the game's group of that name, whose volume the player sets.
            if (Enum.TryParse(source.Group?.Name, out eSoundMixerType type) && EffectManager.GetMixerGroup(type) is { } group)
                source.Group = group;
        }
    }
}
