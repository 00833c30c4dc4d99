using VYRShareLib;

namespace LocalServer;

/// <summary>The castles and their owners.</summary>
static class Castles
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_CastleInfo, SC_CastleInfo>((_, _) => new()); // TODO(Siege)
    }
}
