/*
 * Starts a status effect when a player comes online, chosen by the minutes since the last logout.
 */
namespace LocalServer;

/// <summary>Who comes back after hours away learns faster for a while.</summary>
static class Rest
{
    public static void Register(GameServer server) => server.WentOnline += static player =>
    {
        var (character, table) = (player.Character, ServerTables.All.loaderVitality);
        var minutes = (int)(player.Server.Clock.LocalNow - character.Info.lastLogout).TotalMinutes;
        // Residents, characters without a recorded logout and ranks without an effect get nothing.
        // Assigning replaces any time left of the same effect.
        if (player.Resident is null && character.Info.lastLogout != default && table.GetRestExpData(table.GetVitalityRank(minutes)) is { restEffect: not 0 } rest)
            character.StatusEffects[rest.restEffect] = ServerTables.All.GetStatusEffect(rest.restEffect)!.duration * 0.001f;
    };
}
