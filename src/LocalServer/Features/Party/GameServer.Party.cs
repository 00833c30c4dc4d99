using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>Raised when a player has spawned. Handlers add his party and guild to the message.</summary>
    public event Action<Player, SC_Character_CommunityInfo>? Introducing;

    public Parties Parties { get; }

    /// <summary>Sends a player its party and guild.</summary>
    public void Introduce(Player player)
    {
        var message = new SC_Character_CommunityInfo();
        Introducing?.Invoke(player, message);
        player.Send(message);
    }
}
