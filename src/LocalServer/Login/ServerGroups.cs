/*
 * Serves the groups configured in Options.Groups to clients of the login server. List makes new
 * objects for each call, because characterNameList differs by account and the configured groups
 * are shared by all clients. Select checks the chosen group, then either returns a session key
 * through Enter or puts the client in the WaitingQueue.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lists the server groups and lets clients enter one.</summary>
static class ServerGroups
{
    public static void Register(LoginServer server)
    {
        // Without an account the character names stay empty; the sign-in reply is the one that
        // includes them.
        server.On<CS_ServerGroupList, SC_ServerGroupList>((client, _) => new SC_ServerGroupList { serverGroupList = List(client.Servers, account: null) });
        server.On<CS_SelectServerGroup, SC_SelectServerGroup>(Select);
        // Covers the characters of all groups in one flat list, so each entry carries its group's
        // id.
        server.On<CS_CharacterInAccount, SC_CharacterInAccount>((client, _) => new SC_CharacterInAccount
        {
            characterInfoList = [.. client.Account!.Characters.Select(c => new AccountCharacterInfo { serverGroupId = c.ServerGroupId, charName = c.Info.name })],
        });
    }

    /// <summary>
    /// Returns null for an id that is not configured, which sign-in uses to report 0 for a last
    /// group that no longer exists.
    /// </summary>
    public static ServerGroupInfo? Find(LocalServers servers, int id) => servers.Options.Groups.Find(group => group.id == id);

    /// <summary>Returns the server groups. If an account is given, they include the names of its characters.</summary>
    public static List<ServerGroupInfo> List(LocalServers servers, Account? account) =>
    [
        .. servers.Options.Groups.Select(group => new ServerGroupInfo
        {
            id = group.id,
            name = group.name,
            state = group.state,
            serverCondition = group.serverCondition,
            isNewServer = group.isNewServer,
            serverRestrictionState = group.serverRestrictionState,
            customConfig = group.customConfig,
            characterNameList = account is null ? [] :
                [.. account.CharactersOn(group.id).Select(c => new CharacterNameInfo { charName = c.Info.name, characterId = c.Info.characterId })],
        }),
    ];

    /// <summary>Opens a session, which invalidates the account's previous one, and returns its key for the game server.</summary>
    public static SC_SelectServerGroup Enter(LoginClient client, ServerGroupInfo group) =>
        new() { newSessionKey = client.Servers.Keys.Open(client.Account!, group).Key };

    static SC_SelectServerGroup Select(LoginClient client, CS_SelectServerGroup request)
    {
        if (Find(client.Servers, request.serverGroupId) is not { } group)
            return new SC_SelectServerGroup { result = eCommonResult.UnknownServerGroupName };
        if (group.state != eServerState.Open)
            return new SC_SelectServerGroup { result = eCommonResult.FailEnterServerGroup };
        // With a QueueLength of 0 the client gets its key at once. Otherwise the reply has
        // EnterWaittingList as its result and no key.
        if (client.Servers.Options.QueueLength > 0)
        {
            WaitingQueue.Join(client, group);
            return new SC_SelectServerGroup { result = eCommonResult.EnterWaittingList };
        }
        return Enter(client, group);
    }
}
