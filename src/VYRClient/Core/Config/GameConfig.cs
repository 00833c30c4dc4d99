using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Loads, holds and saves the settings of the build, this device, the account and the character.</summary>
public partial class GameConfig : SingletonComponentDontDestroy<GameConfig>
{
    public enum eCountryCode { KR, US, CN, JP }

    public enum eGameQuality { VeryLow = 1, Low, Normal, High, VeryHigh }

    /// <summary>Idle seconds before battery saving starts. None turns it off.</summary>
    public enum eGameSafeMode { None = 0, DizSec = 10, ThirtySec = 30, OneMin = 60, DizMin = 600 }

    SystemConfigData _system = new();
    DeviceConfigData _device = new();
    AccountConfigData? _account;
    CharacterConfigData? _character;

    public static SystemConfigData System => Instance._system;
    public static DeviceConfigData Device => Instance._device;

    /// <summary>The age rating of this edition of the game. Set when the program starts.</summary>
    public static eEdition Edition { get; set; } = eEdition.Age15;

    public static bool IsKorea => true;
    public static bool IsTaiwan => false;
    public static bool IsPlaystore => true;
    public static bool IsAppstore => false;
    public static bool IsOnestore => false;
    public static bool IsAge15 => Edition == eEdition.Age15;
    public static bool IsAge18 => Edition == eEdition.Age18;
    public static bool IsLoadingSkillPreview => false;

    /// <summary>Null until a login is requested.</summary>
    public static AccountConfigData? Account => Instance._account;

    /// <summary>Null until a character was selected.</summary>
    public static CharacterConfigData? Character => Instance._character;

    /// <summary>Reads the account's settings that are stored on this device.</summary>
    /// <returns>always true</returns>
    public static bool LoadAccountData(string account)
    {
        var data = new AccountConfigData { account = account };
        var saved = ConfigData.LoadConfigData(AccountConfigData.GetFileName(account));
        data.clientSave = data.GetConfigDataByDictionary<AccountConfigData.Client>(saved);
        Instance._account = data;
        return true;
    }

    /// <summary>Reads the character's settings that are stored on this device.</summary>
    /// <returns>always true</returns>
    public static bool LoadCharacterData(string account, string serverName, string characterName)
    {
        var data = new CharacterConfigData { account = account, serverName = serverName, characterName = characterName };
        var saved = ConfigData.LoadConfigData(CharacterConfigData.GetFileName(account, serverName, characterName));
        data.clientSave = data.GetConfigDataByDictionary<CharacterConfigData.Client>(saved);
        Instance._character = data;
        return true;
    }

    public static void SaveDeviceData() => Instance.WriteDevice();

    [PublicAPI] public static void SaveAccountData() => Instance.WriteAccount();

    [PublicAPI] public static void SaveCharacterData() => Instance.WriteCharacter();

    /// <summary>Saves the player's settings: some on this device, some on the game server.</summary>
    public static void SaveAllUserConfigData()
    {
        Instance.WriteFiles();
        var pk = new CS_GameConfigUpdate();
        if (Account is { } account)
            pk.accountConfigDic = account.GetDictionaryConfigData(account.serverSave, getAllData: false);
        if (Character is { } character)
            pk.characterConfigDic = character.GetDictionaryConfigData(character.serverSave, getAllData: false);
        if (pk.accountConfigDic.Count + pk.characterConfigDic.Count == 0)
            return;
        // Uses the overload that returns whether the message was sent; SendPacket(pk) does not.
        var isSent = NetworkManager.Instance.SendPacket(pk.Build(), pk);
        // Does not mark unsent settings as saved, so that the next save sends them.
        if (!isSent)
            return;
        Account?.SetSaved(Account.serverSave, pk.accountConfigDic);
        Character?.SetSaved(Character.serverSave, pk.characterConfigDic);
    }

    [PublicAPI] public static void SaveSystemConfigData(SystemConfigData data) => data.SaveConfigData(SystemConfigData.GetFileName(), data);

    /// <summary>Marks an analytics event as reported. Returns whether it was already marked, not a count.</summary>
    public static bool GetTapjoyFunnelCount(string funnelName)
    {
        if (StoredSettings.GetInt(funnelName) != 0)
            return true;
        StoredSettings.Set(funnelName, 1);
        return false;
    }

    protected override void OnDestroyed()
    {
        WriteFiles();
        base.OnDestroyed();
    }

    /// <summary>Saves the settings here too, because <see cref="OnDestroyed"/> does not run when the program ends.</summary>
    protected override void OnQuit()
    {
        SaveAllUserConfigData();
        base.OnQuit();
    }

    protected override void OnWake()
    {
        _system = _system.GetConfigDataByDictionary<SystemConfigData>(ConfigData.LoadConfigData(SystemConfigData.GetFileName()));
        _device = _device.GetConfigDataByDictionary<DeviceConfigData>(ConfigData.LoadConfigData(DeviceConfigData.GetFileName()));
    }

    void WriteFiles()
    {
        WriteDevice();
        WriteAccount();
        WriteCharacter();
    }

    void WriteDevice() => _device.SaveConfigData(DeviceConfigData.GetFileName(), _device);

    void WriteAccount()
    {
        if (_account is { account.Length: > 0 } data)
            data.SaveConfigData(AccountConfigData.GetFileName(data.account), data.clientSave);
    }

    void WriteCharacter()
    {
        if (_account is { account.Length: > 0 } owner && _character is { serverName.Length: > 0, characterName.Length: > 0 } data)
            data.SaveConfigData(CharacterConfigData.GetFileName(owner.account, data.serverName, data.characterName), data.clientSave);
    }
}
