using System.Security.Cryptography;
using System.Text;
using VYRShareLib;

namespace LocalServer;

/// <summary>The keys that the login server hands out and the game server asks for: one an account, the last one.</summary>
public sealed class SessionKeys(LocalServers servers)
{
    /// <summary>There is one channel, so nobody has to change.</summary>
    public const int ChannelId = 1;

    readonly Dictionary<Account, GameSession> _sessions = [];

    /// <summary>Opens a session. An older one of the account has no key any more.</summary>
    public GameSession Open(Account account, ServerGroupInfo group)
    {
        var secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        var text = $"{secret},{servers.Options.Address},{servers.Game.Port.Number},{group.id},{account.Info.uId},{ChannelId}";
        var session = new GameSession(Convert.ToBase64String(Encoding.UTF8.GetBytes(text)), account, group);
        _sessions[account] = session;
        return session;
    }

    /// <summary>The session of a key, if it is this account's.</summary>
    public GameSession? Find(string? key, string? loginId) =>
        _sessions.Values.FirstOrDefault(s => s.Key == key && string.Equals(s.Account.LoginId, loginId, StringComparison.OrdinalIgnoreCase));

    /// <summary>An account's last session, unless it has signed out.</summary>
    public GameSession? Of(Account account) => _sessions.GetValueOrDefault(account);

    public void End(GameSession session)
    {
        if (_sessions.GetValueOrDefault(session.Account) != session)
            return;
        _sessions.Remove(session.Account);
        foreach (var character in session.Account.Characters)
            character.ReconnectState = null;
    }
}
