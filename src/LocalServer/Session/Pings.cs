using VYRShareLib;

namespace LocalServer;

/// <summary>Answers pings, and lets idle players stay logged in (<see cref="CS_AutoLogout"/>).</summary>
static class Pings
{
    public static void Register(GameServer server)
    {
        // Accepts pings before the login, because they may arrive first after a reconnect.
        server.On<CS_Ping, SC_Ping>((_, request) => new SC_Ping { sendTime = request.sendTime }, beforeLogin: true);
        // Accepts lobby pings without a reply. Without a handler, they would be rejected.
        server.On<CS_LobbyPing>((_, _) => { }, beforeLogin: true);
        server.On<CS_AutoLogout, SC_AutoLogout>((_, _) => new SC_AutoLogout { isPossible = true });
    }
}
