/*
 * Sets up the hero and throws events into the game that normal play would reach slowly.
 * BeginAsSomeone picks a start by the seed and equips the hero through Grow. Interrupt causes what
 * may come at any moment, while Happen chooses larger undertakings, among them errands, ventures,
 * journeys and the story. Both draw a number and run the matching case, and they do nothing when
 * its condition fails. Changes run inside a Step, and code after a journey checks again that the
 * hero is there.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

// The hero's start, and random events: shortcuts to situations that would take hours of play.
sealed partial class MonkeyGame
{
    const int Gold = 1, Gems = 2, FirstGood = 1000, FirstScroll = 1201, FirstEgg = 1401, FirstEquipment = 10000, TutorialHill = 9;
    const string Friend = "Fellow", OwnGuild = "Dice";

    static readonly int[] Events = [31, 41, 42, 51, 55, 56, 57];

    static DataManager Tables => ServerTables.All;

    void BeginAsSomeone()
    {
        var hero = new Hero { CharacterId = _dice.Next(1, 5) };
        // Neighbouring seeds share a start: 0 and 1 give a newcomer, 2 to 5 a rich hero, 6 and 7 a
        // hero on the way, then it repeats. Seed 13 gives 6 % 4 = 2, a rich hero.
        switch (seed / 2 % 4)
        {
            case 0:
                Step($"a newcomer of class {hero.CharacterId}", () => Enter(hero with { ZoneId = OneIn(3) ? TutorialHill : Village }));
                break;
            case 1 or 2:
                Step($"a rich hero of class {hero.CharacterId}", () => Enter(hero with { Prepare = saved => saved.Info.bagSize = 200 }));
                Grow(_dice.Next(25, 51), 50_000_000, 120);
                break;
            default:
                Step($"a hero on the way, of class {hero.CharacterId}", () => Enter(hero with { ZoneId = Meadow }));
                Grow(_dice.Next(8, 25), 20_000, 15);
                break;
        }
    }

    /// <summary>
    /// The number of goods also steers the rest: gems are gold / 500 and pets are goods / 8. The
    /// rich hero gets 100,000 gems and 15 pets, the one on the way 40 gems and 1 pet.
    /// </summary>
    void Grow(int level, int gold, int goods) => Step($"level {level} with {gold} gold", () =>
    {
        Stage.Level((short)level);
        Stage.Give(Gold, gold);
        Stage.Give(Gems, gold / 500);
        // Only the rich hero, with 120 goods, can pass this test. The hero on the way has 15 and
        // gets random items.
        if (goods > 100 && OneIn(2))
        {
            Collect();
        }
        else
        {
            for (var i = 0; i < goods; i++)
                GiveSomething();
        }
        for (var i = 0; i < goods / 8; i++)
            Stage.GivePet(OneOf([.. Tables.loaderPet._petTableDict!.Keys]), _dice.Next(1, 12));
        Stage.BotGuilds();
        // Half of the heroes found their own guild, a quarter join the Wardens and a quarter stay
        // without one, which decides the guild cases in Happen and Venture.
        if (OneIn(2))
            Stage.FoundGuild(OwnGuild, _dice.Next(1, 10));
        else if (OneIn(2))
            Stage.JoinGuild("Wardens", OneOf([2, 4, 5]));
    });

    /// <summary>Gives several pieces each of a few kinds of equipment, with the scrolls and materials that upgrade them.</summary>
    void Collect()
    {
        var goods = Tables.loaderItem._itemDataDict!.Values.Where(row => row.itemId > FirstGood).ToList();
        // One of three tastes is drawn: costumes, types whose name ends in "Shard", or anything.
        var isCollected = OneOf<Func<eItemType, bool>>([type => type == eItemType.costume, type => $"{type}".EndsWith("Shard"), _ => true]);
        var pieces = goods.FindAll(row => row.itemId >= FirstEquipment && isCollected(row.itemType) && row.enchantNum is 0 or 1 or 10);
        // Kinds are drawn with repetition, so the same one can come twice and bring twelve pieces.
        for (var kinds = 0; kinds < 10; kinds++)
            Stage.Give(OneOf(pieces).itemId, 6);
        // Covers ids 1201 to 1400. The clamp gives one piece where maxStack is 0 and at most 500
        // where it is large.
        foreach (var row in goods.Where(row => row.itemId is >= FirstScroll and < FirstEgg))
            Stage.Give(row.itemId, (int)Math.Clamp(row.maxStack, 1, 500));
    }

    void GiveSomething()
    {
        var row = AnyGood();
        // A stack never exceeds its limit: with a maxStack of 20, a draw of 200 gives 20. Items
        // that do not stack come as one, two or four pieces.
        Stage.Give(row.itemId, row.maxStack > 1 ? (int)Math.Min(row.maxStack, OneOf([1, 3, 20, 200])) : OneOf([1, 1, 2, 4]));
    }

    /// <summary>Draws a random item. Equipment is drawn by type first, because most rows are weapons and armour.</summary>
    ItemData AnyGood()
    {
        var goods = Tables.loaderItem._itemDataDict!.Values.Where(row => row.itemId > FirstGood).ToList();
        if (OneIn(2))
            return OneOf(goods.FindAll(row => row.itemId < FirstEquipment));
        // Distinct gives a type with three rows the same chance as one with thousands.
        var type = OneOf([.. goods.Select(row => row.itemType).Distinct()]);
        var enchant = OneOf([0, 0, 3, 99]);
        // If no row of the type has an enchantment that low, any item is drawn instead, so the
        // result does not depend on the type having plain rows.
        return OneOf(goods.FindAll(row => row.itemType == type && row.enchantNum <= enchant) is [_, ..] plain ? plain : goods);
    }

    /// <summary>Causes an event that can come at any moment, whatever window is open.</summary>
    void Interrupt()
    {
        // Stays out during a lag, when the server does not step, and while the hero is absent,
        // dead or in a tutorial zone.
        if (_lagSteps > 0 || !IsHeroAbout || Player.Actor.IsDead || Player.Zone.Row.isTutorial)
            return;
        _chooser.LookAway();
        var guild = Servers.Game.Guilds.Of(Player);
        switch (_dice.Next(20))
        {
            case 0 when Player.Actor.State != eCharacterState.Flight: Step("the hero dies", () => Stage.Die()); break;
            case 1: Step("a letter", () => Stage.Mail(AnyGood().itemId)); break;
            case 2 or 3: Step("a gift", GiveSomething); break;
            case 4: WithFriend("invites", () => Stage.BotInvites(Friend)); break;
            case 5: WithFriend("wants to be a friend", () => Stage.BotBefriends(Friend)); break;
            case 6 when GameConfig.Edition == eEdition.Age18: WithFriend("wants to trade", () => Stage.BotTrades(Friend)); break;
            case 7: WithFriend("talks", () => Stage.BotSays(Friend, OneOf(Words))); break;
            case 8: WithFriend("attacks", () => Stage.BotAttacks(Friend)); break;
            case 9: WithFriend("leaves", () => Stage.BotLeaves(Friend)); break;
            // Needs the Wardens to exist in the hero's server group and not to be the hero's own
            // guild. A hero without a guild is invited, and a guild gets an offer of alliance.
            case 10 when Servers.Game.Guilds.Find(Player.ServerGroupId, "Wardens") is { } wardens && wardens != guild:
                Step("a guild asks", () => Stage.GuildMasterOrders("Wardens", guild is null ? eGuildCommand.Invite : eGuildCommand.GuildRelationAllianceReq));
                break;
            case 11 or 12 or 13 when !Player.Zone.IsInstanced && Player.Character.Quests.FindAll(IsOpenHunt) is [_, ..] hunts:
                var hunt = OneOf(hunts).questData;
                Step($"the prey of quest {hunt.questId} falls", () =>
                {
                    // At most 15 fall at once, so a quest for 40 is only partly advanced. The
                    // hero's presence is tested before each spawn and again before the kill,
                    // because either can change meanwhile.
                    for (var i = 0; i < Math.Min(hunt.completeValue, 15) && IsHeroAbout; i++)
                    {
                        var prey = Stage.Spawn(hunt.completeId, 0, 0);
                        if (IsHeroAbout && !prey.IsDead)
                            Stage.Run(() => Servers.Game.Fight.Slay(prey, Player.Actor));
                    }
                });
                break;
            case 14 or 15 when Player.Zone.Instance is not null && Player.Zone.Actors.FindAll(IsPreyInSight) is [_, ..] monsters:
                Step("the monsters fall", () => Stage.Run(() => monsters.ForEach(monster => Servers.Game.Fight.Slay(monster, Player.Actor))));
                break;
            case 16 when Player.Character.Info.level < 50: Step("a level", () => Stage.Level((short)(Player.Character.Info.level + 1))); break;
            case 17:
                var eventId = OneOf(Events);
                Step($"event {eventId}", () => Stage.StartEvent(eventId, _dice.Next(20, 200)));
                break;
        }
    }

    /// <summary>
    /// Besides being a living monster, the actor must have a figure on the client, so kills happen
    /// among monsters that the player can see.
    /// </summary>
    static bool IsPreyInSight(Actor actor) => actor is { IsSpawned: true, IsDead: false } && actor.Ai.IsMonster() && Zone.FindCharacterByZid(actor.Id) != null;

    /// <summary>
    /// A positive completeId is required because Interrupt spawns the prey by it.
    /// </summary>
    static bool IsOpenHunt(Quest quest) => quest is { state: 0, isCompleted: 0, questData: { questType: eQuestType.Hunt, completeId: > 0 } };

    /// <summary>
    /// Does nothing in an instance or in flight. Otherwise the bot is brought first, and the action
    /// runs only afterwards, since it refers to the bot by name.
    /// </summary>
    void WithFriend(string what, Action act)
    {
        if (Player.Zone.IsInstanced || Player.Actor.State == eCharacterState.Flight)
            return;
        Step($"a bot {what}", () =>
        {
            Stage.Bot(Friend, 2, 40, 0);
            // Skips the bot's action if the hero has left the zone while the bot arrived.
            if (IsHeroAbout)
                act();
        });
    }

    /// <summary>Causes an event that needs the hero at rest, such as a journey, a siege or a story quest.</summary>
    void Happen()
    {
        if (Player.Zone.IsInstanced || Player.Actor.State == eCharacterState.Flight)
            return;
        _chooser.LookAway();
        var guild = Servers.Game.Guilds.Of(Player)?.Record.name;
        // Cases are tested from the top, so ">= 33" means 33 to 43 and ">= 30" means 30 to 32. Of
        // 48 draws, 4 run errands, 11 venture, 12 visit someone and 3 travel.
        switch (_dice.Next(48))
        {
            case >= 44: RunAnErrand(); break;
            case >= 33: Venture(guild); break;
            case < 9 or >= 30: VisitSomeone(); break;
            case < 12: GoTo(OneOf([Village, Meadow, Forest, Tombs])); break;
            case 12:
                var hours = OneOf([1, 5, 24, 100]);
                Step($"{hours} hours pass", () => Stage.PassHours(hours));
                break;
            // Leaves no place or one place free, the two edges for anything that adds an item.
            case 13 when Player.Backpack.FreePlaces > 1: Step("the bag fills", () => Stage.FillBag(free: _dice.Next(2))); break;
            case 14:
                var siege = OneOf(["bidding", "preparation", "battle", "peace"]);
                Step($"siege: {siege}", () => Stage.SiegePhase(siege, 300));
                break;
            case 15:
                var manor = OneOf(["applying", "ready", "battle", "peace"]);
                Step($"manor: {manor}", () => Stage.ManorPhase(manor, 60));
                break;
            // Ownership is granted only while no battle runs, here and for the manor below.
            case 16 when guild is not null && Stage.Castle.Battle is null: Step("the guild gets the castle", () => Stage.GrantCastle(guild, 100_000, 500)); break;
            case 17 when guild is not null && Stage.Manor.Battle is null: Step("the guild gets the manor", () => Stage.GrantManor(guild, 100_000, 30)); break;
            case 18: Step("infamy", () => Stage.SetInfamy(OneOf([0, 500, 5000]))); break;
            case 19 when guild is not null: Step("a guild mate", () => Stage.GuildMate($"Mate{_steps.Count}", OneOf([4, 5, 6]))); break;
            case 20 or 21: VisitTheLobby(); break;
            case 22 or 23 or 24: JumpInTheStory(); break;
            case 25 or 26 or 27: FollowTheStory(); break;
            case 28: Step("an item is lost and one breaks", LoseThings); break;
        }
    }

    void JumpInTheStory()
    {
        var story = Tables.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().Where(row => row.questCategory == eQuestCategory.Epic).ToList();
        if (OneIn(2))
        {
            // Takes the name after the slash: "Tutorials/Example" gives "Example". Rows without a
            // behaviour compare as null and drop out.
            var lesson = OneOf(story.FindAll(row => row.behaviour?.StartsWith("Tutorials/") == true)).behaviour!.Split('/')[1];
            Step($"the story jumps to the lesson {lesson}", () => Stage.Lesson(lesson));
        }
        else
        {
            var questId = OneOf(story).questId;
            Step($"the story jumps to quest {questId}", () => Stage.GiveQuest(questId));
        }
        Wait(2);
        FollowTheStory();
    }

    void FollowTheStory()
    {
        PressSomething(name => name.Contains(nameof(CardHudQuest)));
        // Waits up to 11 times 3 seconds while the hero is on the way, and stops as soon as
        // something hinders the player.
        for (var turns = _dice.Next(12); turns > 0 && Hindrance() is null; turns--)
            Wait(3);
    }

    void LoseThings()
    {
        // Without an item from the equipment range upwards, the step passes without effect.
        if (Player.Character.Backpack.FindAll(item => item.itemId >= FirstEquipment) is not [_, ..] gear)
            return;
        var itemId = OneOf(gear).itemId;
        Stage.Lose(itemId);
        Stage.Break(itemId);
    }

    void VisitSomeone()
    {
        if (!OneIn(3) && Player.Zone.Id != Village)
            GoTo(Village);
        // Actors without a player are the zone's own characters, and only living ones are visited.
        if (Hindrance() is not null || Player.Zone.Actors.FindAll(actor => actor.Player is null && !actor.IsDead) is not [_, ..] others)
            return;
        // Characters of one kind count once, so among ten wolves and one smith the smith is
        // visited half of the time.
        var host = OneOf([.. others.DistinctBy(actor => actor.Ai.charId)]);
        GoTo(Player.Zone.Id, host.Position.X + 1, host.Position.Z - 1);
        // The journey takes time, in which the host may disappear or the hero end up elsewhere, so
        // the host is tapped only if both share the zone and the client shows it.
        if (IsHeroAbout && Player.Zone == host.Zone && Zone.FindCharacterByZid(host.Id) is { } shown)
            Tap(shown);
    }

    /// <summary>
    /// Without x the hero arrives at the zone's spawner and z is ignored. With x the place is (x,
    /// 0, z).
    /// </summary>
    void GoTo(int zoneId, float? x = null, float z = 0) => Step($"travel to zone {zoneId} {x:0} {z:0}", () =>
    {
        Stage.Run(() => Servers.Game.Travel.To(Player, x is { } east ? new Place(zoneId, new(east, 0, z)) : Place.AtSpawner(zoneId)));
        Pass(3);
    });
}
