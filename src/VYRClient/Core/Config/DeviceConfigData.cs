/*
 * Holds the settings shared by all accounts on this installation, with the initialisers as
 * defaults. The class is both the settings object and its own ConfigData, so loading returns a new
 * instance that carries its own record of saved values. GameConfig.OnWake therefore replaces its
 * instance with the returned one before anything is saved.
 */
namespace VYRClient;

/// <summary>The settings of this installation: sound, graphics and battery saving.</summary>
public partial class DeviceConfigData : ConfigData, IConfigScope<DeviceConfigData>
{
    public bool firstPlayApp = true;
    public float fBGMVolume = 0.7f;
    public float fEffectSoundVolume = 0.7f;
    public float fEnvironmentVolume = 0.7f;
    public float fVoiceSoundVolume = 0.7f;
    /// <summary>
    /// Enum settings are stored by member name, such as "High", so after renaming a member the old
    /// text no longer parses and the default applies.
    /// </summary>
    public GameConfig.eGameQuality graphicQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality resolutionQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality shadowQuality = GameConfig.eGameQuality.Normal;
    public GameConfig.eGameQuality effectQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality posteffectQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality terrainQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality frameRateLimit = GameConfig.eGameQuality.Normal;
    public GameConfig.eGameQuality shaderQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality textureResolutuinQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality modelQuality = GameConfig.eGameQuality.High;
    public GameConfig.eGameQuality detailCharactersLimit = GameConfig.eGameQuality.Normal;
    /// <summary>
    /// Stored as a number of seconds, here "60", so loading does not check that it matches an
    /// eGameSafeMode member.
    /// </summary>
    public int safeBatteryQuality = (int)GameConfig.eGameSafeMode.OneMin;
    public float safeBatteryBrightness = 0.2f;
    public bool safeBatteryEffectQuality = true;
    public bool safeBatteryFrameRate = true;
    public bool safeBatteryResolution = true;
    public bool safeBatteryTextureQuality = true;
    public bool safeBatteryTerrainQuality = true;
    public bool safeBatteryShadowQuality = true;
    public bool safeBatteryDetailCharacterLimit = true;

    /// <summary>
    /// If this file does not exist, ReadText loads the built-in asset "DeviceConfig" instead.
    /// </summary>
    public static string GetFileName() => UserConfigFolder + "DeviceConfig.bytes";
}
