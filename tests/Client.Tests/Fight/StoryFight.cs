using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Simulates fights at stages of the story, in the gear from earlier quests and with all points spent.</summary>
public abstract class StoryFight : FightTest
{
    const int Trial = 17, LongestSeconds = 400, WavePause = 10, Runs = 5, FairRuns = 4;

    int _heroes;

    /// <summary>Stage of the story: its quest, the hero's level there, and the common monster, the elite and the boss nearby.</summary>
    internal sealed record Stop(int Number, short Level, int QuestId, int Common, int Elite, int Boss);

    internal static readonly Stop[] Stops =
    [
        new(5, 4, 10052, 1004, 1008, 1009), new(10, 10, 10102, 1007, 1008, 1009), new(15, 15, 10152, 1014, 1019, 1009),
        new(18, 18, 10182, 1016, 1019, 1020), new(20, 20, 10202, 1018, 1019, 1020), new(21, 22, 10212, 1031, 1019, 1020),
        new(25, 27, 10252, 1034, 1036, 1038), new(26, 29, 10262, 1034, 1036, 1038), new(27, 31, 10272, 1035, 1037, 1038),
        new(30, 38, 10302, 1043, 1044, 1045),
    ];

    /// <param name="Lost">damage taken, in per cent of the full health; above 100 if potions restored some</param>
    /// <param name="Left">health at the end, in per cent</param>
    /// <param name="Steps">number of attacks dodged</param>
    internal sealed record Outcome(double Seconds, bool IsWon, long Lost, long Left, long Potions, int Steps, int MaxLife, int Damage, int Defence, long Paid);

    /// <summary>Repeats a fight with different seeds, and fails unless most outcomes are fair.</summary>
    internal void AssertFair(int classId, int quest, string foe, char hand, Predicate<Outcome> isFair)
    {
        var stop = Array.Find(Stops, stop => stop.Number == quest)!;
        List<Outcome> outcomes = [.. Enumerable.Range(1, Runs).Select(seed => Fight(classId, stop, foe, hand, seed))];
        Assert.True(outcomes.Count(it => isFair(it)) >= FairRuns, $"{foe}, {hand} at quest {quest}, class {classId}:\n{string.Join('\n', outcomes)}");
    }

    /// <param name="foe">"one", "three" or "five" of the common monsters, "elite", "boss", or "trial" for all its waves</param>
    /// <param name="hand">see <see cref="Hand"/></param>
    /// <param name="tiers">number of gear tiers that the hero may buy at the smithy</param>
    /// <param name="enchant">enchant level of weapon and armour</param>
    internal Outcome Fight(int classId, Stop stop, string foe, char hand, int seed, int tiers = 0, int enchant = 0)
    {
        for (var i = 0; i < 17 * seed; i++)
            Servers.Random.Next();
        _heroes++;
        var name = "M" + string.Concat(_heroes.ToString("D4").Select(digit => (char)('a' + digit - '0')));
        var isTrial = foe == "trial";
        var hero = Fighter(name, classId, stop.Level, isTrial ? Place.AtSpawner(Trial) : null);
        var self = hero.Actor;
        var zone = hero.Actor.Zone;
        var paid = 0L;
        Servers.Run(() =>
        {
            StoryGear.Outfit(hero.Player, stop.QuestId);
            paid = Smithy.Buy(hero.Player, tiers, enchant);
            PointSpending.Spend(hero.Player);
            PointSpending.ChooseSkills(hero.Player, isPack: foe is "three" or "five" or "trial");
            self.Ai.SetCurrentHP(self.Record.maxHP);
        });
        // Against one or three common monsters, the ultimate skill is ready only in every third fight.
        var fighter = new Hand(hero, hand, hasUltimate: foe is not ("one" or "three") || seed % 3 == 0);
        var began = zone.Now;
        var pauses = 0.0;
        var lost = 0L;
        var before = (long)self.Record.currentHP;
        if (isTrial)
        {
            foreach (var wave in Wave.For(zone, stop.Level))
            {
                if (self.IsDead)
                    break;
                if (zone.Now > began)
                {
                    Pass(WavePause);
                    pauses += WavePause;
                    before = self.Record.currentHP;
                }
                List<Actor> foes = [];
                Servers.Run(() => foes = [.. wave.Monsters.Select(monster => monster.Spawner.Spawn(monster.CharacterId))]);
                Play(foes, wave.Limit);
            }
        }
        else
        {
            var (id, count) = foe switch { "one" => (stop.Common, 1), "three" => (stop.Common, 3), "five" => (stop.Common, 5), "elite" => (stop.Elite, 1), _ => (stop.Boss, 1) };
            var foes = Enumerable.Range(0, count).Select(i => Spawn(hero, id, 5 * MathF.Sin(i * 1.2f), 5 * MathF.Cos(i * 1.2f))).ToList();
            Servers.Run(() => foes.ForEach(other => other.Mind!.AddThreat(self, 0)));
            Play(foes, LongestSeconds);
        }
        var isWon = !self.IsDead && !zone.Actors.Exists(actor => actor.Ai.IsMonster() && !actor.IsDead);
        var outcome = new Outcome(zone.Now - began - pauses, isWon, lost * 100 / self.Record.maxHP,
            Math.Max(0, self.Record.currentHP) * 100L / self.Record.maxHP, fighter.PotionsUsed, fighter.Steps,
            self.Record.maxHP, Stat.CalcDmg(self.Ai.characterStat, self.Row, random: null), self.Ai.CalcDef(eCreatureType.Beast), paid);
        Servers.Run(() => zone.Actors.FindAll(actor => actor.Ai.IsMonster()).ForEach(actor => zone.Remove(actor)));
        hero.Cut();
        return outcome;

        // Returns the table row of the monsters that a wounded boss calls for help, or null. In the game, the scenario of the zone spawns them.
        static ActorEventData? CallOf(Actor boss) => ServerTables.All.loaderEvent._actorEventDict!.Values.FirstOrDefault(row =>
            row.sourceId == boss.Record.characterId && boss.Record.currentHP * 100L < boss.Record.maxHP * (long)row.triggerId);

        void Play(List<Actor> foes, double longest)
        {
            var end = zone.Now + longest;
            while (!self.IsDead && foes.Exists(other => !other.IsDead) && zone.Now < end)
            {
                if (foes is [var boss] && CallOf(boss) is { } call)
                    foes.AddRange(Enumerable.Range(0, call.actionParam).Select(i => Spawn(hero, call.actionValue, 3, 2 * i)));
                fighter.Act(foes);
                hero.Received.Clear();
                Pass(0.05);
                var now = Math.Max(0, self.Record.currentHP);
                lost += Math.Max(0, before - now);
                before = now;
            }
        }
    }
}
