namespace VYRShareLib;

/// <summary>The account with its characters on this server group, and the server's clock.</summary>
[Message(1008, 375, Releases = 1007)]
public partial class SC_LoginGameServer : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public UserInfo? userInfo = new();
    [Wire(3)] public List<UserCharacter> userCharacters = [];
    [Wire(5)] public eServerRestrictionState restrictionState;
    [Wire(6)] public string? serverVersion;
    [Wire(7)] public string? serverProductVersion;
    [Wire(8)] public TimeSpan localTimeSpan; // offset of the server's local time from UTC
    [Wire(9)] public long serverUtcNow; // in ticks
    [Wire(10)] public Dictionary<string, string?> accountConfigDic = []; // settings that the server keeps for the account
}
