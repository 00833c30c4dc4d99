using VYRShareLib;

namespace LocalServer;

/// <summary>What a character lost at its deaths and can buy back.</summary>
static class LostItems
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_ItemRestore_List, SC_ItemRestore_List>((_, _) => new()); // TODO(Dungeon)
    }
}
