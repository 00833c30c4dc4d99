namespace VYRClient;

/// <summary>Holds the settings of the build, this device, the account and the character, and decides when they are read and written.</summary>
public partial class GameConfig : SingletonComponentDontDestroy<GameConfig>
{
    public enum eCountryCode { KR, US, CN, JP }

    public enum eGameQuality { VeryLow = 1, Low, Normal, High, VeryHigh }

    /// <summary>Idle seconds before battery saving starts.</summary>
    public enum eGameSafeMode { None = 0, DizSec = 10, ThirtySec = 30, OneMin = 60, DizMin = 600 }

    SystemConfigData _system = new();
    DeviceConfigData _device = new();
    AccountConfigData? _account;
    CharacterConfigData? _character;

    public static SystemConfigData System => Instance._system;
    public static DeviceConfigData Device => Instance._device;

    /// <summary>Null until the first login request.</summary>
    public static AccountConfigData? Account => Instance._account;

    /// <summary>Null until a character was selected.</summary>
    public static CharacterConfigData? Character => Instance._character;

    /// <summary>Reads the device's part of the account's settings. The game server's part comes with its login reply.</summary>
    public static bool LoadAccountData(string account)
    {
        var data = new AccountConfigData { account = account };
        data.clientSave = data.GetConfigDataByDictionary<AccountConfigData.Client>(ConfigData.LoadConfigData(AccountConfigData.GetFileName(account)));
        Instance._account = data;
        return true;
    }

    public static bool LoadCharacterData(string account, string serverName, string characterName)
    {
        var data = new CharacterConfigData { account = account, serverName = serverName, characterName = characterName };
        data.clientSave = data.GetConfigDataByDictionary<CharacterConfigData.Client>(
            ConfigData.LoadConfigData(CharacterConfigData.GetFileName(account, serverName, characterName)));
        Instance._character = data;
        return true;
    }

    public static void SaveDeviceData() => Device.SaveConfigData(DeviceConfigData.GetFileName(), Device);

    public static void SaveAccountData()
    {
        if (Account is { account.Length: > 0 } data)
            data.SaveConfigData(AccountConfigData.GetFileName(data.account), data.clientSave);
    }

    public static void SaveCharacterData()
    {
        if (Account is { account.Length: > 0 } && Character is { serverName.Length: > 0, characterName.Length: > 0 } data)
            data.SaveConfigData(CharacterConfigData.GetFileName(Account.account, data.serverName, data.characterName), data.clientSave);
    }

    public static void SaveSystemConfigData(SystemConfigData data) => data.SaveConfigData(SystemConfigData.GetFileName(), data);

    protected override void OnWake()
    {
        _system = _system.GetConfigDataByDictionary<SystemConfigData>(ConfigData.LoadConfigData(SystemConfigData.GetFileName()));
        _device = _device.GetConfigDataByDictionary<DeviceConfigData>(ConfigData.LoadConfigData(DeviceConfigData.GetFileName()));
    }
}
