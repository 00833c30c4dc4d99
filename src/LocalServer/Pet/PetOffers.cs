using VYRShareLib;

namespace LocalServer;

/// <summary>Pets that wait to be taken or changed.</summary>
static class PetOffers
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_PetRemixList, SC_PetRemixList>((_, _) => new()); // TODO(Pet)
    }
}
