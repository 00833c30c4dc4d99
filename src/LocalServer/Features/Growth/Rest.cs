namespace LocalServer;

/// <summary>Gives players who return after several hours an experience bonus for a while.</summary>
static class Rest
{
    public static void Register(GameServer server) => server.WentOnline += GiveBonus;

    static void GiveBonus(Player player)
    {
        var character = player.Character;
        if (player.BotPlayer is not null || character.Info.lastLogout == default)
            return;
        var table = ServerTables.All.loaderVitality;
        var minutesAway = (int)(player.Server.Clock.LocalNow - character.Info.lastLogout).TotalMinutes;
        var rest = table.GetRestExpData(table.GetVitalityRank(minutesAway));
        if (rest is null || rest.restEffect == 0)
            return;
        // Takes the last match, because the table lists the bonuses from weak to strong.
        var strongest = table._restExpDataDict!.Values.Last(row => row == rest || character.StatusEffects.ContainsKey(row.restEffect));
        // Starts the new bonus. If a stronger one is active, restarts that instead, because it would block the new one.
        character.StatusEffects[strongest.restEffect] = ServerTables.All.GetStatusEffect(strongest.restEffect)!.duration * 0.001f;
    }
}
