using VYRShareLib;

namespace LocalServer;

/// <summary>An account's stay on a server group. It outlives a lost connection.</summary>
public sealed class GameSession(string key, Account account, ServerGroupInfo group)
{
    public string Key => key;
    public Account Account => account;
    public ServerGroupInfo Group => group;

    /// <summary>The character that was chosen in the lobby.</summary>
    public SavedCharacter? Character { get; set; }

    /// <summary>Who plays it now.</summary>
    public Player? Player { get; set; }
}
