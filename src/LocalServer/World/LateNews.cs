using VYRShareLib;

namespace LocalServer;

/// <summary>What a player must not miss while a zone loads or the line is cut: it waits until the character stands in a zone again.</summary>
public sealed class LateNews
{
    const int MostLines = 20;

    readonly GameServer _server;
    readonly Dictionary<long, List<IPacket>> _waiting = [];

    public LateNews(GameServer server)
    {
        _server = server;
        // A client that comes from the lobby begins anew.
        server.Chosen += player => _waiting.Remove(player.Id);
        server.World.Spawned += player => server.Schedule.After(0, () => Deliver(player));
    }

    /// <summary>At once, if the player can hear it. Of each channel only the last lines wait. Residents miss what they miss.</summary>
    public void Tell(long charGuId, IPacket news)
    {
        var player = _server.FindPlayer(charGuId);
        if (player is { IsAround: true, IsLost: false }) player.Send(news);
        else if (player?.Resident is null) Keep(charGuId, news);
    }

    void Keep(long charGuId, IPacket news)
    {
        if (!_waiting.TryGetValue(charGuId, out var waiting)) _waiting[charGuId] = waiting = [];
        if (news is SC_Chat { type: var channel })
        {
            var lines = waiting.FindAll(kept => kept is SC_Chat other && other.type == channel);
            if (lines.Count >= MostLines) waiting.Remove(lines[0]);
        }
        waiting.Add(news);
    }

    void Deliver(Player player)
    {
        if (player is { IsAround: true, IsLost: false } && _waiting.Remove(player.Id, out var waiting)) waiting.ForEach(player.Send);
    }
}
