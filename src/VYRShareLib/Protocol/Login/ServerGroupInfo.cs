/*
 * Travels in the serverGroupList of SC_Login and of SC_ServerGroupList, so the same record serves
 * the login and later updates of the groups' state.
 */
namespace VYRShareLib;

/// <summary>A server group, with the account's characters on it.</summary>
[WireRecord(361)]
public partial class ServerGroupInfo
{
    [Wire(1)] public int id { get; set; }
    [Wire(2)] public string? name { get; set; }
    [Wire(3)] public eServerState state { get; set; }
    [Wire(4)] public eServerConnectState serverCondition { get; set; }
    [Wire(5)] public List<CharacterNameInfo> characterNameList = [];
    [Wire(6)] public bool isNewServer { get; set; }
    /// <summary>
    /// Sent as a plain int, so it needs a cast before it is compared with the enum.
    /// </summary>
    [Wire(7)] public int serverRestrictionState { get; set; } // an eServerRestrictionState
    [Wire(8)] public eServerCustomConfig customConfig { get; set; }
}
