using Engine;

namespace VYRClient;

/// <summary>Sorting order that <see cref="UIController"/> gives to the renderer on the same object.</summary>
public class UIParticleRenderQueueController : Component
{
    public int value;
}
