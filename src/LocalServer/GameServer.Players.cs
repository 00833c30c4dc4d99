using VYRShareLib;

namespace LocalServer;

// Who is in play.
public sealed partial class GameServer
{
    readonly Dictionary<long, Player> _players = [];

    /// <summary>A character comes from the lobby: what its last visit has left behind ends.</summary>
    public event Action<Player>? Chosen;

    /// <summary>The client is told all of a character, when it was chosen and again after a lost connection: features add their lists.</summary>
    public event Action<Player, SC_Character_Select>? Selecting;

    /// <summary>A character comes into play with its first zone, or with the first after a lost connection.</summary>
    public event Action<Player>? WentOnline;

    /// <summary>A character is out of play: back in the lobby, signed out or cut off. It is in no zone any more.</summary>
    public event Action<Player>? WentOffline;

    /// <summary>All whose characters are in play, on all server groups, bots too; also those between two zones.</summary>
    public IReadOnlyCollection<Player> Players => _players.Values;

    public IEnumerable<Player> PlayersOn(int serverGroupId) => Players.Where(player => player.ServerGroupId == serverGroupId);

    public Player? FindPlayer(long charGuId) => _players.GetValueOrDefault(charGuId);

    /// <summary>By name, in upper or lower case.</summary>
    public Player? FindPlayer(int serverGroupId, string? name) =>
        PlayersOn(serverGroupId).FirstOrDefault(player => string.Equals(player.Name, name, StringComparison.OrdinalIgnoreCase));

    internal void OnChosen(Player player) => Chosen?.Invoke(player);

    internal void OnSelecting(Player player, SC_Character_Select reply)
    {
        Schedule.CatchUp(player);
        Quests.CatchUp(player);
        Selecting?.Invoke(player, reply);
    }

    internal void Seat(Player player)
    {
        if (!_players.TryAdd(player.Id, player))
            return;
        Schedule.CatchUp(player);
        WentOnline?.Invoke(player);
    }

    internal void Unseat(Player player)
    {
        if (player.Session?.Character is not { } character)
            return;
        var wasOnline = _players.Remove(player.Id);
        if (!wasOnline)
            return;
        // Friends who hear of it read since when. A client's clock is a moment behind, and what lies ahead of it has no text.
        character.Info.lastLogout = Clock.LocalNow.AddSeconds(-2);
        WentOffline?.Invoke(player);
    }
}
