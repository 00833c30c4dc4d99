using Engine;

namespace VYRClient;

/// <summary>Sorting order that its renderer gets when <see cref="UIController"/> draws it with a widget.</summary>
public class UIParticleRenderQueueController : Component
{
    public int value;
}
