namespace VYRClient;

/// <summary>Information about the current character for the publisher's customer service.</summary>
public struct PlatformCSInfo
{
    public long charGuId;
    public string ServerName;
    public string CharacterName;
    public string CharacterClass;
    public string Market;
    public string ClientVersion;
    public string ClientAge;
    public string GuildName;
    public int CharacterLevel;
    public int VIPLevel;
    public string ServerID;
}
