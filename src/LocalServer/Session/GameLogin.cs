using VYRShareLib;

namespace LocalServer;

/// <summary>Signs players in to the game server, and out of it.</summary>
static class GameLogin
{
    const int GuestMember = 9999;

    public static void Register(GameServer server)
    {
        server.On<CS_LoginGameServer, SC_LoginGameServer>(Login, beforeLogin: true);
        server.On<CS_LoginFastGameServer, SC_LoginFastGameServer>(LoginAgain, beforeLogin: true);
        server.On<CS_ChannelLogin, SC_ChannelLogin>(LoginToChannel, beforeLogin: true);
        server.On<CS_CHANNEL_LOGOUT>(Logout, beforeLogin: true);
        server.On<CS_AccountWithdraw, SC_AccountWithdraw>(Withdraw);
    }

    /// <summary>Takes a player offline and saves it. Its session stays for a reconnect.</summary>
    public static void Leave(Player player)
    {
        if (player.Session is not { } session || session.Player != player)
            return;
        player.Server.Travel.Interrupt(player);
        session.Player = null;
        if (session.Character is not { } own)
            return;
        // Lets the character return to its instanced zone after a lost connection.
        if (session.Destination is { Copy: not null } place)
            own.ReconnectState = new(place, session.InstanceSteps, session.LastDeath);
        player.Server.SetOffline(player);
        player.Save();
    }

    static SC_LoginGameServer Login(Player player, CS_LoginGameServer request)
    {
        if (!Attach(player, request.sessionKey, request.loginId))
            return new SC_LoginGameServer { result = eCommonResult.FailEnterServerGroupNotFoundSession };
        var account = player.Account;
        var clock = player.Servers.Clock;
        player.Session!.Character = null;
        player.Session.ZoneId = 0;
        player.Session.IsGuest = request.memType == GuestMember;
        CharacterDeletion.RemoveDue(player);
        var characters = account.CharactersOn(player.ServerGroupId).ToList();
        account.Info.lastCharGuId = characters.MaxBy(c => c.LastPlayed)?.Info.id ?? 0;
        player.Save();
        var reply = new SC_LoginGameServer
        {
            userInfo = account.Info,
            userCharacters = [.. characters.Select(c => c.Info)],
            restrictionState = (eServerRestrictionState)player.Session.Group.serverRestrictionState,
            localTimeSpan = clock.LocalTimeSpan,
            serverUtcNow = clock.UtcNow.Ticks,
        };
        foreach (var (key, value) in account.Settings)
            reply.accountConfigDic.Add(key, value);
        return reply;
    }

    /// <summary>Signs in again after a lost connection. The character stays selected.</summary>
    static SC_LoginFastGameServer LoginAgain(Player player, CS_LoginFastGameServer request)
    {
        if (!Attach(player, request.sessionKey, request.loginId))
            return new SC_LoginFastGameServer { result = eCommonResult.LoginFastFailed };
        if (player.Session!.Character is null)
            return new();
        var characterData = CharacterSelection.Describe(player);
        // Moves the quests from characterData to SC_LoginFastGameServer. If both had them, the client would claim a pending reward twice.
        var quests = characterData.questList;
        characterData.questList = [];
        player.Server.AfterReply(() => player.Send(characterData));
        return new() { questList = quests };
    }

    static SC_ChannelLogin LoginToChannel(Player player, CS_ChannelLogin request) =>
        new() { result = Attach(player, request.sessionKey, request.loginId) ? eCommonResult.Success : eCommonResult.FailEnterZoneNotFoundSession };

    /// <summary>Assigns the key's session to a player, and disconnects the account's other clients. False for an invalid key.</summary>
    static bool Attach(Player player, string? key, string? loginId)
    {
        if (player.Servers.Keys.Find(key, loginId) is not { } session)
        {
            player.Servers.Log.Info("A client has no valid session key");
            return false;
        }
        // Ends the previous login, because a client can sign in again without signing out.
        Leave(player);
        // Disconnects the account's other clients.
        foreach (var other in player.Server.Clients)
        {
            if (other == player || other.Session?.Account != session.Account)
                continue;
            Leave(other);
            other.Send(new SC_ErrorMessage { errorCode = eCommonResult.Duplication });
            other.Close();
        }
        player.Session = session;
        session.Player = player;
        return true;
    }

    static void Logout(Player player, CS_CHANNEL_LOGOUT request)
    {
        // Ends the session, unless the client signs in with it again after a change of channel.
        if (player.Session is { } session && request.logoutType != eChannelLogoutType.ChannelChange)
        {
            player.Server.Parties.Remove(player); // otherwise the party would wait for the player, as after a lost connection
            Leave(player);
            player.Servers.Keys.End(session);
        }
        player.Close();
    }

    static SC_AccountWithdraw Withdraw(Player player, CS_AccountWithdraw request)
    {
        var account = player.Account;
        account.State = eAccountState.withdraw_reserve;
        account.StateUntil = player.Servers.Clock.LocalNow + ServerOptions.WithdrawWait;
        player.Save();
        return new SC_AccountWithdraw { accountState = account.State, remainDateTime = account.StateUntil };
    }
}
