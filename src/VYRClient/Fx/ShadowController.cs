using Engine;

namespace VYRClient;

/// <summary>Decides whether an object of the scenery casts and takes shadows.</summary>
public partial class ShadowController : Component
{
    static GameConfig.eGameQuality _quality;

    public static void UpdateQuality(GameConfig.eGameQuality quality) => _quality = quality;
}
