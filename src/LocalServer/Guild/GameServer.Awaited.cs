using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    public event Action<Player, SC_Character_CommunityInfo>? Introducing; // TODO(Party)

    internal void IntroduceGuild(Player player) // TODO(Party): delete with its use in Guilds
    {
        var message = new SC_Character_CommunityInfo();
        Introducing?.Invoke(player, message);
        player.Send(message);
    }
}
