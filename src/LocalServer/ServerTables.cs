using VYRShareLib;

namespace LocalServer;

/// <summary>The tables. The game has read them before a player reaches the lobby.</summary>
static class ServerTables
{
    public static DataManager All => DataManager.Instance.IsDataLoaded
        ? DataManager.Instance
        : throw new InvalidOperationException("The tables have not been read");
}
