using VYRShareLib;

namespace LocalServer;

/// <summary>Keeps sessions alive.</summary>
static class Pings
{
    public static void Register(GameServer server)
    {
        // After a lost connection a ping may be due between the new connection and its login.
        server.On<CS_Ping, SC_Ping>((_, request) => new SC_Ping { sendTime = request.sendTime }, forStrangers: true);
        // Clients that come back from a zone count the seconds since the last ping, in the lobby too.
        server.On<CS_LobbyPing, SC_Ping>((player, _) => new SC_Ping { sendTime = player.Servers.Clock.LocalNow.Ticks / TimeSpan.TicksPerMillisecond },
            forStrangers: true);
        server.On<CS_AutoLogout, SC_AutoLogout>((_, _) => new SC_AutoLogout { isPossible = true });
    }
}
