using VYRShareLib;

namespace LocalServer;

/// <summary>Handles pings and <see cref="CS_AutoLogout"/>.</summary>
static class Pings
{
    public static void Register(GameServer server)
    {
        // After a reconnect, a ping may arrive before the login.
        server.On<CS_Ping, SC_Ping>((_, request) => new SC_Ping { sendTime = request.sendTime }, beforeLogin: true);
        // The client expects no reply. Without a handler, lobby pings would be rejected.
        server.On<CS_LobbyPing>((_, _) => { }, beforeLogin: true);
        server.On<CS_AutoLogout, SC_AutoLogout>((_, _) => new SC_AutoLogout { isPossible = true });
    }
}
