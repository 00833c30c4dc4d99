using Engine;

namespace VYRClient;

/// <summary>Switches the effects that are laid over a camera's picture.</summary>
public partial class PostProcessConfig : Component
{
    public GameConfig.eGameQuality Quality { get; private set; }

    public void ChangeConfig(GameConfig.eGameQuality quality) => Quality = quality; // TODO(Effects): nothing draws by it
}
