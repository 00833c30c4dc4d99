using VYRShareLib;

namespace LocalServer;

/// <summary>Keeps sessions alive.</summary>
static class Pings
{
    public static void Register(GameServer server)
    {
        // After a lost connection a ping may be due between the new connection and its login.
        server.On<CS_Ping, SC_Ping>((_, request) => new SC_Ping { sendTime = request.sendTime }, beforeLogin: true);
        // This one only keeps the connection open: nobody waits for an answer.
        server.On<CS_LobbyPing>((_, _) => { }, beforeLogin: true);
        server.On<CS_AutoLogout, SC_AutoLogout>((_, _) => new SC_AutoLogout { isPossible = true });
    }
}
