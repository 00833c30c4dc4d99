using VYRShareLib;

namespace LocalServer;

/// <summary>A player's stats: from class and level, passive skills, status effects, and features through <see cref="Fight.CalculatingStat"/>.</summary>
public static class Stats
{
    /// <summary>Recalculates the stats that features add through <see cref="Fight.CalculatingStat"/>. Max HP and speeds are updated with them.</summary>
    public static void Refresh(Player player)
    {
        if (!player.IsInZone)
            return;
        var actor = player.Actor;
        var sum = new Stat();
        var change = new Stat();
        player.Server.Fight.OnCalculatingStat(player, sum);
        change.AddStat(sum);
        if (actor.AddedStats is { } before)
            change.SubStat(before);
        actor.AddedStats = sum;
        actor.Ai.AddStat(change);
    }
}
