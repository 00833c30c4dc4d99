using LocalServer;
using VYRClient;

namespace ClientTests;

/// <summary>Shared helpers for tests in which the hero meets bots.</summary>
public abstract class SocialGame : HudGame
{
    protected static PartyManager Parties => PartyManager.Instance;
    protected static CommunityManager Community => CommunityManager.Instance;

    /// <summary>Adds a bot with the given attitude, and moves it to the hero's side.</summary>
    protected Player Neighbour(string name, BotAttitude attitude = BotAttitude.Willing, short level = 10)
    {
        Stage.Run(() => Stage.Server.BotPlayers.Add(Player.Session!.Group, new BotProfile(name, 1, level, Player.Zone.Id, 0) { Attitude = attitude, IsPlaying = false }));
        var bot = Stage.Bot(name);
        Pass(0.5f);
        return bot.Player;
    }

    protected void Pass(float seconds) => Seconds(seconds, 0.1f);
}
