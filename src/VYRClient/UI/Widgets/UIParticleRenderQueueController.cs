using Engine;

namespace VYRClient;

/// <summary>Offset of an effect in the drawing order of its widget.</summary>
public class UIParticleRenderQueueController : Component
{
    public int value;
}
