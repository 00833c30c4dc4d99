using Engine;

namespace VYRClient;

/// <summary>Moves one effect forward or back among those of its widget.</summary>
public class UIParticleRenderQueueController : Component
{
    public int value;
}
