using LocalServer;

namespace Showcase;

public sealed partial class Stage
{
    const int ManorApplyingEvent = 11, ManorReadyEvent = 12, ManorBattleEvent = 13;

    /// <summary>The manor of Dewmeadow.</summary>
    public SavedManor Manor => Server.Manors.Find(ServerGroupId, 1)!;

    public ManorBattle ManorBattle => Manor.Battle ?? throw new InvalidOperationException("No battle is fought for the manor");

    /// <summary>Gives the manor to a guild, as if owned for <paramref name="hours"/>, with <paramref name="gold"/> of taxes in it.</summary>
    [Step("manor of")]
    public void GrantManor(string guildName, long gold = 0, float hours = 0) => Run(() =>
    {
        var guild = BotGuild(guildName);
        Server.Manors.Grant(Manor, guild);
        Manor.Gold = gold;
        guild.Record.manorInfo!.takeDate = Server.Clock.LocalNow.AddHours(-hours);
        Server.Guilds.Update(guild);
    });

    /// <summary>Ends the current phase and starts "applying", "ready", "battle" or "peace". The bots' guilds then act only on request.</summary>
    /// <param name="seconds">length of the phase; for "battle", the time until the fight begins</param>
    [Step("manor")]
    public void ManorPhase(string phase, float seconds = 1800) => Run(() =>
    {
        var schedule = Server.Schedule;
        var length = TimeSpan.FromSeconds(seconds);
        Server.Manors.Rivals.ActAlone = false;
        foreach (var id in (int[])[ManorApplyingEvent, ManorReadyEvent, ManorBattleEvent])
            schedule.End(id);
        switch (phase)
        {
            case "applying": schedule.Start(ManorApplyingEvent, length); break;
            case "ready": schedule.Start(ManorReadyEvent, length); break;
            case "battle": schedule.Start(ManorBattleEvent, length + ManorBattle.Length + ManorBattle.Aftermath); break;
            case not "peace": throw new ArgumentException($"A manor's week has no phase {phase}");
        }
    });

    [Step("manor delivery")]
    public void ManorDelivery(string guildName, long points) => Run(() => Server.Manors.SetApplication(BotGuild(guildName), Manor.Id, points));

    [Step("manor fighters")]
    public void ManorFighters() => Run(() => Server.Manors.Rivals.Muster(ManorBattle));

    [Step("manor guardian falls")]
    public void TakeGuardian() => Run(() => Server.Fight.Slay(ManorBattle.Guardian!, Player.Actor));

    /// <summary>Ends the battle as if its time had run out.</summary>
    [Step("manor decided")]
    public void DecideManor() => Run(ManorBattle.Decide);
}
