using Engine;

namespace VYRClient;

/// <summary>Sets the shaders' level of detail from <see cref="texQuality"/>, which a developer changes in the inspector.</summary>
public class EffectQualityTest : Component, IEachFrame
{
    GameConfig.eGameQuality quality = GameConfig.eGameQuality.VeryLow;

    public GameConfig.eGameQuality texQuality = GameConfig.eGameQuality.VeryHigh;

    public void EachFrame()
    {
        // quality is the last applied value of texQuality.
        if (texQuality == quality)
            return;
        quality = texQuality;
        if (quality is >= GameConfig.eGameQuality.VeryLow and <= GameConfig.eGameQuality.VeryHigh)
            GraphicsQuality.ShaderDetail = 50 + 50 * (int)quality;
    }
}
