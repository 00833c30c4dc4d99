namespace VYRClient;

/// <summary>The options of a character. Some are stored on this device, some by the game server.</summary>
public partial class CharacterConfigData : ConfigData
{
    public Server serverSave = new();
    /// <summary>The default values, for resetting options.</summary>
    public Server serverSaveDefault = new();
    public Client clientSave = new();
    public string account = "";
    public string serverName = "";
    public string characterName = "";

    public static string GetFileName(string account, string serverName, string characterName) =>
        PathOf($"{FileSafe(account)}_{FileSafe(serverName)}_{FileSafe(characterName)}");

    /// <summary>Settings that the game server stores: which quick-slot skills auto play may use.</summary>
    public partial class Server : IConfigScope<Server>
    {
        public bool autoUseSkill1 = true;
        public bool autoUseSkill2 = true;
        public bool autoUseSkill3 = true;
        public bool autoUseSkill4 = true;
        public bool autoUseSkill5 = true;
    }

    /// <summary>Settings stored on this device: map filters, and whether the notices after leaving a guild were shown.</summary>
    public partial class Client : IConfigScope<Client>
    {
        public string guildSecessionMsg_ConfirmCharacter_Chat = "";
        public string guildSecessionMsg_ConfirmCharacter_Toast = "";
        public bool MapTown = true;
        public bool MapHuntingArea = true;
        public bool MapDungeon = true;
        public bool MapBasecamp = true;
    }
}
