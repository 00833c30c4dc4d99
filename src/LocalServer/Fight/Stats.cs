using VYRShareLib;

namespace LocalServer;

/// <summary>Adds the stats that come from features, such as the collection book, to a player's actor.</summary>
public static class Stats
{
    /// <summary>Recalculates the player's bonus stats, which handlers of <see cref="Fight.CalculatingStat"/> provide. Also updates max HP and speeds.</summary>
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
