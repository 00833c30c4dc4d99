using VYRShareLib;
using static VYRClient.GameConfig;

namespace VYRClient;

// Chooses the graphics quality at the first start on a device.
public partial class GameManager
{
    static readonly string[] HighModels = ["SM-G96"], MidModels = ["LG-F700", "LGM-G600", "LG-F600", "LG-F800"], LowModels = ["SM-G92", "SM-G93"];

    public static bool HighQualityDevice(string model) => Array.Exists(HighModels, model.Contains);
    public static bool MidQualityDevice(string model) => Array.Exists(MidModels, model.Contains);
    public static bool LowQualityDevice(string model) => Array.Exists(LowModels, model.Contains);

    /// <summary>Applies the graphics quality for the phone's model or graphics chip. Computers get a high quality and no battery saving.</summary>
    public void CheckAutoQuality()
    {
        if (DeviceInfo.IsPhone)
        {
            CheckAutoQuality(DeviceInfo.Model, DeviceInfo.GraphicsName);
            return;
        }
        WindowOption.SetandApplyGraphicOption((int)eGameQuality.High);
        Device.resolutionQuality = eGameQuality.VeryHigh;
        Device.textureResolutuinQuality = eGameQuality.VeryHigh;
        // Uses High instead of VeryHigh, because High is already the highest frame rate, 60 per second.
        Device.frameRateLimit = eGameQuality.High;
        Device.safeBatteryQuality = (int)eGameSafeMode.None;
        if (!Engine.GraphicsQuality.HasGraphicsCard)
            Device.posteffectQuality = eGameQuality.VeryLow;
        ApplyPostEffectQuality();
        ApplyResolutionQuality();
        ApplyTextureResQuality();
        ApplyFrameRate();
        ApplyBatteryInterval();
    }

    public void CheckAutoQuality(string model, string graphicsName)
    {
        WindowOption.SetandApplyGraphicOption((int)QualityOfPhone(model, graphicsName));
        Device.frameRateLimit = eGameQuality.Normal;
        ApplyFrameRate();
    }

    static eGameQuality QualityOfPhone(string model, string graphicsName)
    {
        if (HighQualityDevice(model))
            return eGameQuality.High;
        if (MidQualityDevice(model))
            return eGameQuality.Normal;
        return LowQualityDevice(model) ? eGameQuality.Low : AutoQuality(graphicsName);
    }

    /// <summary>Returns the quality for a phone's graphics chip.</summary>
    public static eGameQuality AutoQuality(string graphicsName)
    {
        var name = graphicsName.ToLowerInvariant();
        if (name.Contains("mali"))
        {
            if (name.Contains("g7"))
                return eGameQuality.High;
            return name.Contains("t88") ? eGameQuality.Normal : eGameQuality.Low;
        }
        if (!name.Contains("adreno"))
            return eGameQuality.Low;
        // Selects the quality by the chip's model number, which is the digits in the name.
        return ETCUtils.ConvertToInt(name) switch
        {
            > 539 => eGameQuality.High,
            >= 530 => eGameQuality.Normal,
            _ => eGameQuality.Low,
        };
    }
}
