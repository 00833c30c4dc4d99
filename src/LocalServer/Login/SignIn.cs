using VYRShareLib;

namespace LocalServer;

/// <summary>Signs accounts in, and restores accounts that are waiting to be closed.</summary>
static class SignIn
{
    const int MinIdLength = 5;

    static readonly string Version = typeof(SignIn).Assembly.GetName().Version!.ToString(3);

    public static void Register(LoginServer server)
    {
        server.On<CS_Login, SC_Login>(Login, beforeLogin: true);
        server.On<CS_AccountRestore, SC_AccountRestore>(Restore, beforeLogin: true);
        // Closes the connection at logout, because clients join the game server only after it is closed.
        server.On<CS_CHANNEL_LOGOUT>((client, _) => client.Close(), beforeLogin: true);
    }

    static SC_Login Login(LoginClient client, CS_Login request)
    {
        var servers = client.Servers;
        var loginId = request.loginId ?? "";
        if (loginId.Length < MinIdLength)
            return new SC_Login { result = eCommonResult.ShortLoginId };
        if (!AccountStore.IsValidId(loginId))
            return new SC_Login { result = eCommonResult.InvalidLoginId };
        if (request.qwToken != servers.Options.Token)
        {
            servers.Log.Info($"{loginId} has not sent the token of this machine's player");
            return new SC_Login { result = eCommonResult.LoginFailed };
        }
        client.LoginId = loginId;
        var revision = servers.Options.ContentRevision;
        if (revision != 0 && request.clientAssetBundleVersion != revision)
        {
            servers.Log.Info($"{loginId} has content revision {request.clientAssetBundleVersion} instead of {revision}");
            return new SC_Login { result = eCommonResult.WrongAssetBundleVersion };
        }
        if (servers.Accounts.Open(loginId) is not { } account)
            return new SC_Login { result = eCommonResult.FailLoadAccountInfo };
        UpdateState(account, servers.Clock);
        // Replaces a permanently closed account, so that its login id can be used again.
        if (account.State == eAccountState.withdraw_complete)
        {
            foreach (var character in account.Characters)
            {
                servers.Game.Guilds.Forget(character.Info.id);
                servers.Game.Market.Of(character.Info.id).ForEach(servers.Game.Market.Remove);
            }
            account = servers.Accounts.Renew(account);
        }
        if (account.State != eAccountState.normal)
            return new SC_Login { result = eCommonResult.AccountStateisAbnormal, accountState = account.State, remainAccountDateTime = account.StateUntil };

        var reply = new SC_Login
        {
            serverVersion = Version,
            serverProductVersion = Version,
            lastLoginDateTime = account.LastLogin,
            lastServerGroupId = ServerGroups.Find(servers, account.LastServerGroupId) is null ? 0 : account.LastServerGroupId,
            serverGroupList = ServerGroups.List(servers, account),
        };
        // Updates the login time after creating the reply, because the reply contains the time of the previous login.
        account.LastLogin = servers.Clock.LocalNow;
        servers.Accounts.Save(account);
        client.Account = account;
        servers.Log.Info($"{account.LoginId} signs in");
        return reply;
    }

    /// <summary>Restores an account during the waiting time before it is closed. The request has no token, so <see cref="Login"/> must have checked it on this connection.</summary>
    static SC_AccountRestore Restore(LoginClient client, CS_AccountRestore request)
    {
        var servers = client.Servers;
        if (client.LoginId is not { } loginId || loginId != request.loginId)
            return new SC_AccountRestore { result = eCommonResult.AccountRestoreFailed };
        if (servers.Accounts.Find(loginId) is not { } account)
            return new SC_AccountRestore { result = eCommonResult.AccountRestoreFailed };
        UpdateState(account, servers.Clock);
        if (account.State != eAccountState.withdraw_reserve)
            return new SC_AccountRestore { result = eCommonResult.AccountRestoreFailed, accountState = account.State, remainDateTime = account.StateUntil };
        account.State = eAccountState.normal;
        account.StateUntil = default;
        servers.Accounts.Save(account);
        return new SC_AccountRestore();
    }

    /// <summary>Unblocks an account whose block has expired. Permanently closes one whose restore period has expired.</summary>
    static void UpdateState(Account account, ServerClock clock)
    {
        if (account.State is eAccountState.normal or eAccountState.withdraw_complete || account.StateUntil > clock.LocalNow)
            return;
        account.State = account.State == eAccountState.withdraw_reserve ? eAccountState.withdraw_complete : eAccountState.normal;
    }
}
