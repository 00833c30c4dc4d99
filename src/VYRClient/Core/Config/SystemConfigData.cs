namespace VYRClient;

/// <summary>The version, platform and store of this build. A shipped file replaces the defaults.</summary>
public partial class SystemConfigData : ConfigData, IConfigScope<SystemConfigData>
{
    public string productType = "Develop";
    public string buildConfiguration = "Debug";
    public string buildPlatform = "Editor";
    public string buildVersion = "0.0.0.0";
    public string buildCompanyName = "none";
    public string buildCopyright = "none";
    public string buildDescription = "none";
    public string buildProductName = "none";
    public string buildTradmark = "none";
    public string buildProductVersion = "0.0.0.0";
    public string buildAge = "All";
    public string buildStore = "PlayStore";
    public string buildStandalone = "false";
    public int DeviceID;
    public string serverVersion = "0.0.0.0";
    public string serverProductVersion = "0.0.0.0";
    public GameConfig.eCountryCode countryCode = GameConfig.eCountryCode.KR;

    /// <summary>Address of the Taiwanese edition's help page, unless the tables contain another.</summary>
    public string helpPageURL = "";

    public bool IsDebugBuild => buildConfiguration == "Debug";

    public static string GetFileName() => AppContext.BaseDirectory + "/Resources/SystemConfig.bytes";
}
