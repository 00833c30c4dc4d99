using LocalServer;
using VYRClient;

namespace ClientTests;

/// <summary>A hero among residents.</summary>
public abstract class SocialGame : HudGame
{
    protected static PartyManager Parties => PartyManager.Instance;
    protected static CommunityManager Community => CommunityManager.Instance;

    /// <summary>Brings a resident into view.</summary>
    protected Player Neighbour(string name, Temper temper = Temper.Willing, short level = 10)
    {
        Stage.Run(() => Stage.Server.Residents.Add(Player.Session!.Group, new ResidentCard(name, 1, level, Player.Zone.Id, 0) { Temper = temper, IsPlaying = false }));
        var resident = Stage.Resident(name);
        Pass(0.5f);
        return resident.Player;
    }

    protected void Pass(float seconds) => Seconds(seconds, 0.1f);
}
