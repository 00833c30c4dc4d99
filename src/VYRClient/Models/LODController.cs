using Engine;

namespace VYRClient;

/// <summary>Chooses how much of a model is shown, by the player's quality and the distance.</summary>
public partial class LODController : Component
{
    static GameConfig.eGameQuality lodQuality = GameConfig.eGameQuality.Normal;

    public static void UpdateQuality(GameConfig.eGameQuality quality) => lodQuality = quality;
}
