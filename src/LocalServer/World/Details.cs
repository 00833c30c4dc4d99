using VYRShareLib;

namespace LocalServer;

/// <summary>Sends the full records of characters that a client wants to show in detail.</summary>
static class Details
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_Zone_CharacterInfo, SC_Zone_CharacterInfo>(Describe);
        // Does nothing, because View decides which characters a client gets updates about.
        server.On<CS_Zone_CharacterInfo_Delete>((_, _) => { });
    }

    static SC_Zone_CharacterInfo Describe(Player player, CS_Zone_CharacterInfo request)
    {
        var reply = new SC_Zone_CharacterInfo();
        foreach (var zId in request.zIdList.Distinct())
        {
            if (player.Zone.Find(zId) is { } actor)
                reply.CharList.Add(actor.Describe());
            else
                reply.failedDetailCharList.Add(zId);
        }
        return reply;
    }
}
