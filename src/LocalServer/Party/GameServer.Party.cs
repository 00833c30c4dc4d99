using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>A player has arrived in a zone, where its client knows neither party nor guild: those two fill the message.</summary>
    public event Action<Player, SC_Character_CommunityInfo>? Introducing;

    public Parties Parties { get; }

    /// <summary>Tells a player its party and its guild.</summary>
    public void Introduce(Player player)
    {
        var message = new SC_Character_CommunityInfo();
        Introducing?.Invoke(player, message);
        player.Send(message);
    }
}
