using VYRShareLib;

namespace LocalServer;

/// <summary>Which bosses live, and the way to them.</summary>
static class BossBoard
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_BossStatusBoardInfo, SC_BossStatusBoardInfo>((_, _) => new()); // TODO(Dungeon)
    }
}
