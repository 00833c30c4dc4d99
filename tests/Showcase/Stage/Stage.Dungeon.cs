using System.Collections;
using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Waits for monsters in the hero's zone, and lets the hero kill up to <paramref name="count"/> of them at once.</summary>
    [Step("defeat")]
    public IEnumerable Defeat(int count = int.MaxValue)
    {
        while (!Player.Zone.Actors.Exists(IsPrey) && Player.Zone.Instance is not { IsOver: true })
            yield return null;
        Run(() => Player.Zone.Actors.FindAll(IsPrey).Take(count).ToList().ForEach(monster => Strike(Player.Actor, monster)));

        static bool IsPrey(Actor actor) => actor is { IsSpawned: true, IsDead: false } && actor.Ai.IsMonster();
    }

    [Step("slay")]
    public void Slay(string bot) => Run(() => Strike(Player.Actor, Find(bot).Player.Actor));

    /// <summary>Kills the hero. The killer is <paramref name="bot"/>, if one is named.</summary>
    [Step("die")]
    public void Die(string bot = "") => Run(() => Strike(bot == "" ? null : Find(bot).Player.Actor, Player.Actor));

    /// <summary>Sets the seconds left of the hero's dungeon run, or else of the hero's time in the zone.</summary>
    [Step("time left")]
    public void TimeLeft(float seconds)
    {
        if (Player.Zone.Instance is { } run)
            Run(() => run.SetTimeLimit(seconds));
        else if (!Player.Zone.Row.IsTimeDungeon())
            throw new InvalidOperationException("Here nobody's time is limited");
        else
            DungeonTimeLeft(Player.Zone.Row.GetTimeDataGroupId(), seconds);
    }

    [Step("dungeon time")]
    public void DungeonTimeLeft(int timeGroupId, float seconds) => Run(() =>
    {
        var time = DungeonTime.Of(Player, timeGroupId);
        time.processTime = time.totalTime - seconds;
    });

    /// <summary>Sets how many free dungeon tickets, infamy recoveries and free experience restores the hero has left today, the same number of each.</summary>
    [Step("tickets")]
    public void SetTickets(short count) => Run(() => Tickets.Change(Player, own =>
        own.dungeonFreeTicket = own.towerFreeTicket = own.soloEventDungeonFreeTicket = own.chaoRecoveryCount = own.expRestoreCount = count));

    [Step("infamy")]
    public void SetInfamy(int points) => Run(() => Infamy.Set(Player, points));

    [Step("lose experience")]
    public void LoseExperience(int amount) => Run(() => LostItems.Add(Player, ServerTables.Constants.expItemId, amount));

    [Step("open raid")]
    public void OpenGuildRaid(int zoneId) => Run(() => Server.Guilds.OpenRaid(Guild, zoneId));

    /// <summary>Moves the hero within the zone, also in an instance.</summary>
    [Step("step to")]
    public IEnumerable StepTo(float x, float z) => Travel(Player.Zone.Id, x, z);

    void Strike(Actor? attacker, Actor victim) =>
        Server.Fight.ApplyHit(attacker, victim, new ActionResult
        {
            actorZID = attacker?.Id ?? 0, type = eActionResultType.NormalAttack, amount = victim.Record.currentHP,
        });
}
