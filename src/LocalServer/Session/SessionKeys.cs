using System.Security.Cryptography;
using System.Text;
using VYRShareLib;

namespace LocalServer;

/// <summary>Creates and checks session keys. Only an account's last key is valid, also after a restart of the servers.</summary>
public sealed class SessionKeys(LocalServers servers)
{
    /// <summary>Id of the only channel.</summary>
    public const int ChannelId = 1;

    readonly Dictionary<Account, GameSession> _sessions = [];

    /// <summary>Opens a session and invalidates the key of the account's previous one.</summary>
    public GameSession Open(Account account, ServerGroupInfo group)
    {
        var secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        var text = $"{secret},{servers.Options.Address},{servers.Game.Port.Number},{group.id},{account.Info.uId},{ChannelId}";
        var session = new GameSession(Convert.ToBase64String(Encoding.UTF8.GetBytes(text)), account, group);
        _sessions[account] = session;
        account.SessionKey = session.Key;
        account.LastServerGroupId = group.id;
        servers.Accounts.Save(account);
        return session;
    }

    /// <summary>Returns the session of a key. Null if the key is not valid for the account.</summary>
    public GameSession? Find(string? key, string? loginId) =>
        _sessions.Values.FirstOrDefault(s => s.Key == key && string.Equals(s.Account.LoginId, loginId, StringComparison.OrdinalIgnoreCase))
        ?? Restore(key, loginId);

    /// <summary>Returns the account's current session. Null before the first sign-in and after a sign-out.</summary>
    public GameSession? Of(Account account) => _sessions.GetValueOrDefault(account);

    public void End(GameSession session)
    {
        if (_sessions.GetValueOrDefault(session.Account) != session)
            return;
        _sessions.Remove(session.Account);
        session.Account.SessionKey = null;
        servers.Accounts.Save(session.Account);
        foreach (var character in session.Account.Characters)
            character.ReconnectState = null;
    }

    /// <summary>Continues the account's last session after a restart of the servers. Null if the key is not valid for the account.</summary>
    GameSession? Restore(string? key, string? loginId)
    {
        if (key is null || servers.Accounts.Find(loginId ?? "") is not { } account || account.SessionKey != key)
            return null;
        if (ServerGroups.Find(servers, account.LastServerGroupId) is not { } group)
            return null;
        var session = new GameSession(key, account, group);
        if (account.CharactersOn(group.id).FirstOrDefault(character => character.Info.id == account.Info.lastCharGuId) is { } character)
        {
            session.Choose(character);
            session.ZoneId = character.Info.lastZoneId;
        }
        _sessions[account] = session;
        return session;
    }
}
