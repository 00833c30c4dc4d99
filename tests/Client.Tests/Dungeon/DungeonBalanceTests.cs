/*
 * Lets a scripted hero fight through dungeons, raids and quest monsters on the server, to show
 * that their difficulty suits one player. Prepared creates and outfits the hero, and a Champion
 * then acts for him every 0.1 s of game time. Win runs the waves one after another and checks
 * survival, time and potions, while the mines have their own loop that counts kills. Both
 * character ids, Strong and Frail, must pass.
 */
using LocalServer;

namespace ClientTests;

/// <summary>A lone hero of the dungeon's level, in good gear but without spent skill or growth points, wins in time and needs potions.</summary>
public sealed class DungeonBalanceTests : FightTest
{
    const int Village = 1, Arena = 8, Tower = 10, Crypt = 6, Lair = 5, Trial = 17, Mines = 18, Strong = 1, Frail = 3;

    /// <summary>Fraction of the dungeon's time limit in which the hero must win.</summary>
    const double LongestShare = 0.7;

    [Theory]
    [InlineData(Arena, 15)]
    [InlineData(Tower, 25)]
    [InlineData(Crypt, 25)]
    [InlineData(Lair, 35)]
    public void A_lone_hero_can_win_each_dungeon(int zoneId, short level)
    {
        foreach (var characterId in (int[])[Strong, Frail])
        {
            var hero = Prepared(characterId, level, Place.AtSpawner(zoneId));
            var zone = hero.Actor.Zone;
            var waves = Wave.AllOf(hero.Actor.Zone);
            // Spawners that keep running would mix their own monsters with the waves. A dungeon
            // without waves keeps them, and the single empty action makes Win fight what is
            // already there.
            if (waves.Count > 0)
                Servers.Run(() => zone.Spawners.ToList().ForEach(spawner => spawner.Stop()));
            Win(hero, waves.Count > 0 ? waves.Select(Begin) : [() => { }]);
        }
    }

    /// <summary>The trial's monsters scale with the hero's level. The hero wears the rewards of the story quests before <paramref name="questId"/>.</summary>
    [Theory]
    [InlineData(10, 10102)]
    [InlineData(21, 10202)]
    [InlineData(28, 10252)]
    [InlineData(40, 10303)]
    public void The_solo_trial_can_be_won_at_each_level(short level, int questId)
    {
        foreach (var characterId in (int[])[Strong, Frail])
        {
            // The quest id chooses the gear, so a change to quest rewards can make this test fail.
            var hero = Prepared(characterId, level, Place.AtSpawner(Trial), questId);
            Servers.Run(() => hero.Actor.Zone.Spawners.ToList().ForEach(spawner => spawner.Stop()));
            Win(hero, Wave.For(hero.Actor.Zone, level).Select(Begin));
        }
    }

    /// <summary>Raids are made for many players, but a lone hero can win them with potions.</summary>
    [Theory]
    [InlineData(12, 15)]
    [InlineData(13, 25)]
    [InlineData(14, 40)]
    public void A_lone_hero_can_win_a_guild_raid(int zoneId, short level)
    {
        foreach (var characterId in (int[])[Strong, Frail])
        {
            var hero = Prepared(characterId, level, Place.AtSpawner(Village));
            Servers.Run(() =>
            {
                var guild = Servers.Game.Guilds.CreateGuild(hero.Player.Character, hero.Player.Name, emblemId: 1);
                Servers.Game.Guilds.OpenRaid(guild, zoneId);
                // Opening the raid adds a zone to the world, and Last picks the newest one with
                // this id.
                Servers.Game.Travel.To(hero.Player, Servers.Game.World.Zones.Last(zone => zone.Id == zoneId).Instance!.Entrance);
            });
            // The client has to follow the journey before Win reads the zone from the hero's
            // actor, or he would fight in the village.
            hero.ChangeZone();
            Win(hero, [() => { }]);
        }
    }

    /// <summary>Quests send a lone hero to the mines, so the strong monsters there must stand far enough apart to be fought one at a time.</summary>
    [Theory]
    [InlineData(10292, 35, 10292)]
    [InlineData(40041, 39, 0)]
    [InlineData(40042, 39, 0)]
    public void A_lone_hero_can_defeat_the_monsters_of_quests_in_the_mines(int questId, short level, int wornBy)
    {
        var row = ServerTables.All.loaderQuest.GetQuestData(questId)!;
        foreach (var characterId in (int[])[Strong, Frail])
        {
            // Starts the hero at the quest's target instead of at the entrance.
            var hero = Prepared(characterId, level, Place.AtSpawner(Mines) with { Position = row.GetTargetPos() }, wornBy);
            var self = hero.Actor;
            var zone = hero.Actor.Zone;
            var champion = new Champion(hero);
            var kills = 0;
            // Counts deaths of the quest's monster in this zone, whoever caused them.
            Servers.Game.Fight.Died += (victim, _) => kills += victim.Zone == zone && victim.Ai.charId == row.completeId ? 1 : 0;
            // Ends when the quest's number is reached, the hero dies or 900 seconds have passed.
            // The assertion below tells these apart.
            for (var began = zone.Now; kills < row.completeValue && !self.IsDead && zone.Now < began + 900; Pass(0.1))
            {
                champion.Act(zone.Actors.FindAll(actor => actor.Ai.charId == row.completeId && !actor.IsDead));
                // Nothing here reads the messages, so they are dropped to keep the list from
                // growing through a long fight.
                hero.Received.Clear();
            }
            Assert.True(kills == row.completeValue && !self.IsDead, $"{kills} of {row.completeValue}, {self.Record.currentHP} HP left, {champion.PotionsUsed} potions");
        }
    }

    /// <summary>
    /// Returns an action, so the monsters appear when Win reaches the wave and not when the list is
    /// built.
    /// </summary>
    static Action Begin(Wave wave) => () => wave.Monsters.ForEach(monster => monster.Spawner.Spawn(monster.CharacterId));

    /// <param name="questId">quest for StoryGear.Outfit; 0 for Stage.Outfit</param>
    ScriptedClient Prepared(int characterId, short level, Place place, int questId = 0)
    {
        var hero = EnterZone(characterId == Strong ? "Strong" : "Frail", place, characterId, character => SetLevel(character, level));
        Servers.Run(() =>
        {
            if (questId > 0)
                StoryGear.Outfit(hero.Player, questId);
            else
                Stage.Outfit(hero.Player);
        });
        return hero;
    }

    void Win(ScriptedClient hero, IEnumerable<Action> waves)
    {
        var self = hero.Actor;
        var zone = hero.Actor.Zone;
        var champion = new Champion(hero);
        var began = zone.Now;
        // One limit for all waves together: with a time limit of 600 seconds the hero has 420.
        var longest = zone.Row.GetTimeAttack() * LongestShare;
        foreach (var begin in waves)
        {
            Servers.Run(begin);
            // If the hero dies or runs out of time, the later waves still spawn but are not
            // fought, so their living foes fail the assertion.
            while (Foes().Count > 0 && !self.IsDead && zone.Now < began + longest)
            {
                champion.Act(Foes());
                hero.Received.Clear();
                Pass(0.1);
            }
        }
        Assert.True(Foes().Count == 0 && !self.IsDead, $"After {zone.Now - began:N0} seconds the hero has {self.Record.currentHP} HP, and {Foes().Count} foes have {Foes().Sum(foe => foe.Record.currentHP)}");
        // Zero potions means that the dungeon is too easy, and more than 40 that it is too hard.
        Assert.InRange(champion.PotionsUsed, 1, 40);

        // Searches the zone at each call, so it includes monsters that have spawned since.
        List<Actor> Foes() => zone.Actors.FindAll(actor => actor.Ai.IsMonster() && !actor.IsDead);
    }
}
