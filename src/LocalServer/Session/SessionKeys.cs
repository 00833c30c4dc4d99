using System.Security.Cryptography;
using System.Text;
using VYRShareLib;

namespace LocalServer;

/// <summary>Creates and checks session keys. Only an account's last key is valid.</summary>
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
        return session;
    }

    /// <summary>Returns the session of a key. Null if the key is not valid for the account.</summary>
    public GameSession? Find(string? key, string? loginId) =>
        _sessions.Values.FirstOrDefault(s => s.Key == key && string.Equals(s.Account.LoginId, loginId, StringComparison.OrdinalIgnoreCase));

    /// <summary>Returns the account's current session. Null before the first sign-in and after a sign-out.</summary>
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
