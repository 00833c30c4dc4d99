using VYRShareLib;

namespace LocalServer;

/// <summary>A player's stats are those of class and level, of passive skills and status effects, and what features add in <see cref="Fight.CalculatingStat"/>.</summary>
public static class Stats
{
    /// <summary>Adds up anew what features give. The most life and the speeds follow.</summary>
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
