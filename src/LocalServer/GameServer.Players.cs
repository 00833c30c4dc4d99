using VYRShareLib;

namespace LocalServer;

// The players who are online.
public sealed partial class GameServer
{
    readonly Dictionary<long, Player> _players = [];

    /// <summary>Raised when a character was selected in the lobby or a bot was added. Features reset the state of its previous session.</summary>
    public event Action<Player>? CharacterSelected;

    /// <summary>Raised before the client gets the selected character's data, also after a reconnect.</summary>
    public event Action<Player, SC_Character_Select>? Selecting;

    /// <summary>Raised just before a character enters its first zone after the lobby or after a reconnect.</summary>
    public event Action<Player>? WentOnline;

    /// <summary>Raised when a character goes offline, after it has left its zone.</summary>
    public event Action<Player>? WentOffline;

    /// <summary>The online players of all server groups, bots and players between two zones included.</summary>
    public IReadOnlyCollection<Player> Players => _players.Values;

    public IEnumerable<Player> PlayersOn(int serverGroupId) => Players.Where(player => player.ServerGroupId == serverGroupId);

    public Player? FindPlayer(long charGuId) => _players.GetValueOrDefault(charGuId);

    /// <summary>Finds an online player by name, ignoring case.</summary>
    public Player? FindPlayer(int serverGroupId, string? name) =>
        PlayersOn(serverGroupId).FirstOrDefault(player => string.Equals(player.Name, name, StringComparison.OrdinalIgnoreCase));

    internal void OnCharacterSelected(Player player) => CharacterSelected?.Invoke(player);

    internal void OnSelecting(Player player, SC_Character_Select reply)
    {
        Schedule.CatchUp(player);
        Quests.CatchUp(player);
        Selecting?.Invoke(player, reply);
    }

    internal void SetOnline(Player player)
    {
        if (!_players.TryAdd(player.Id, player))
            return;
        Schedule.CatchUp(player);
        WentOnline?.Invoke(player);
    }

    internal void SetOffline(Player player)
    {
        if (player.Session?.Character is not { } character)
            return;
        var wasOnline = _players.Remove(player.Id);
        if (!wasOnline)
            return;
        // Subtracts two seconds, because client clocks lag and clients cannot show a future time.
        character.Info.lastLogout = Clock.LocalNow.AddSeconds(-2);
        WentOffline?.Invoke(player);
    }
}
