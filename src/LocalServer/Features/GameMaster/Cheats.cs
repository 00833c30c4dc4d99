/*
 * Turns a chat line into a command and carries it out for the player who sent it. Execute splits
 * the line, handles /notice itself and parses the other commands' arguments as whole numbers. Run
 * then picks a method by command name, argument count and ranges. The methods return whether they
 * succeeded, and false makes Execute send a refusal. Register ties the god mode flag, which /power
 * toggles, to the damage that the fight rolls.
 */
using System.Globalization;
using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the commands of game masters, which are chat lines that begin with a slash.</summary>
static class Cheats
{
    /// <summary>
    /// MaxGold limits the balance that /setgold can set; MaxItems limits the count of one
    /// /makeitem, not what the player owns in total.
    /// </summary>
    const long MaxGold = 1_000_000_000_000, MaxItems = 9999;
    const SC_ItemObtain.eObtainType ObtainType = SC_ItemObtain.eObtainType.Cheat;

    public static void Register(GameServer server)
    {
        // God mode ends at every spawn, so /power has to be sent again afterwards.
        server.World.Spawning += (player, _) => player.Actor.IsInGodMode = false;
        server.Fight.Rolled += (attacker, victim, result) =>
        {
            // Tests the victim first, so an attacker in god mode does no damage to a victim in god
            // mode.
            if (victim.IsInGodMode)
                result.amount = 0;
            else if (attacker.IsInGodMode)
                result.amount = victim.Record.maxHP;
        };
    }

    public static void Execute(Player player, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Needs at least one word of text and matches before any lowercasing, so "/notice" alone
        // and "/NOTICE hi" both end up refused below.
        if (words is ["/notice", _, ..])
        {
            Announce(player, string.Join(' ', words[1..]));
            return;
        }
        List<long> numbers = [];
        foreach (var word in words.Skip(1))
        {
            if (long.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
        }
        // One unparsable word refuses the whole command: "/level 50 x" yields 1 number for 2
        // arguments. A blank line has no words, so 0 is compared with -1 and words[0] is never
        // read.
        var areAllNumbers = numbers.Count == words.Length - 1;
        var isDone = areAllNumbers && Run(player, words[0].ToLowerInvariant(), numbers);
        if (!isDone)
            player.Send(new SC_Chat { type = eChatType.System, chat = $"Refused: {line}" });
    }

    /// <summary>
    /// The patterns check the ranges before the casts to int and short, so those cannot overflow.
    /// /tp takes three numbers but ignores the second, the height: "/tp 10 5 20" looks for ground
    /// near (10, 0, 20).
    /// </summary>
    static bool Run(Player player, string command, List<long> numbers) => (command, numbers) switch
    {
        ("/level", [var level]) => RaiseLevel(player, level),
        ("/power", []) => TogglePower(player.Actor),
        ("/setgold", [>= 0 and <= MaxGold and var gold]) => SetGold(player, gold),
        ("/makeitem", [> 0 and <= int.MaxValue and var id, > 0 and <= MaxItems and var count]) => MakeItem(player, (int)id, count),
        ("/tp", [var x, _, var z]) => Teleport(player, new Vector3(x, 0, z)),
        ("/zonemove", [> 0 and <= int.MaxValue and var id]) => MoveToZone(player, (int)id),
        ("/compquest", [> 0 and <= int.MaxValue and var id]) => SetQuestCount(player, (int)id, count: null),
        ("/questcount", [> 0 and <= int.MaxValue and var id, >= 0 and <= int.MaxValue and var count]) => SetQuestCount(player, (int)id, count),
        ("/ticket" or "/freeticket", [var kind, >= 0 and <= short.MaxValue and var count]) => SetTicket(player, kind, isFree: command == "/freeticket", (short)count),
        ("/checkstat", []) => Reply(player, DescribeStats(player)),
        ("/stat", []) => Reply(player, new SC_DbgStat { statDict = GameMasters.StatsOf(player) }),
        _ => false,
    };

    static void Announce(Player speaker, string text)
    {
        var notice = new SC_Chat { type = eChatType.CMS, chat = text };
        foreach (var reader in speaker.Server.PlayersOn(speaker.ServerGroupId).Where(static reader => reader.IsInWorld))
            reader.Send(notice);
    }

    /// <summary>
    /// Returns true so that a command can send its answer and report success in one expression.
    /// </summary>
    static bool Reply(Player player, IPacket message)
    {
        player.Send(message);
        return true;
    }

    static bool RaiseLevel(Player player, long level)
    {
        var info = player.Character.Info;
        if (level <= info.level || level > ServerTables.Constants.maxLevel)
            return false;
        // The level is not set directly; the player gets the experience still missing. If the
        // level needs 5000 in total and the player has 4200, that is 800.
        var missingExp = ServerTables.All.loaderExpHp.GetExpAcc((short)level) - info.exp;
        // Gives at least 1 experience, because only a gain raises the level.
        Goods.Give(player, ObtainType, ServerTables.Constants.expItemId, Math.Max(1, missingExp));
        return true;
    }

    static bool TogglePower(Actor actor)
    {
        actor.IsInGodMode = !actor.IsInGodMode;
        return true;
    }

    static bool SetGold(Player player, long gold)
    {
        // Books only the difference: going from 500 to 200 pays 300, and from 200 to 500 gives
        // 300. An equal amount changes nothing and still counts as done.
        var difference = gold - player.Character.Info.gold;
        if (difference < 0)
            return Goods.Pay(player, eCurrencyType.Gold, -difference) == eCommonResult.Success;
        if (difference > 0)
            Goods.Give(player, ObtainType, ServerTables.Constants.goldItemId, difference);
        return true;
    }

    static bool MakeItem(Player player, int itemId, long count)
    {
        var row = ServerTables.All.loaderItem.FindItemData(itemId);
        // Checks the space before anything is given, so a refused command leaves the inventory
        // unchanged. Currencies are refused here; gold has /setgold.
        if (row is null || row.IsCurrency || !Goods.Fits(player, [new ItemIdCountPair(itemId, count)]))
            return false;
        var notice = new SC_ItemObtain { obtainType = ObtainType };
        // Shares the notice's item lists, so that Give fills both.
        var reply = new SC_GMCommand { command = eGMCmdType.MakeItem, items = notice.items, gainItems = notice.gainItems };
        Goods.Give(player, notice, [ItemStacks.Of(itemId, count)], reply);
        return true;
    }

    static bool Teleport(Player player, Vector3 to)
    {
        // Moves to the ground nearest to the requested point, within the current zone, so the
        // player can land some way off.
        if (player.Actor.State == eCharacterState.Flight || player.Zone.Ground.Nearest(to) is not { } ground)
            return false;
        player.Server.Travel.To(player, new Place(player.Zone.Id, ground));
        return true;
    }

    /// <summary>Sends the player to another zone. Fails for instanced dungeons.</summary>
    static bool MoveToZone(Player player, int zoneId)
    {
        // Also refuses while a destination is already set, so a second /zonemove cannot replace a
        // pending one.
        if (ServerTables.All.GetZoneSettingData(zoneId) is not { } zone || zone.IsInstanceDungeon() || player.Session!.Destination is not null)
            return false;
        Travel.SetDestination(player, Place.AtSpawner(zoneId));
        return Reply(player, new SC_GMCommand { command = eGMCmdType.SetZoneToEnter, value = zoneId });
    }

    /// <param name="count">the new progress; null for the count that completes the quest</param>
    static bool SetQuestCount(Player player, int questId, long? count)
    {
        if (player.FindQuest(questId) is not { } quest || !quest.IsRunning() || quest.IsCompletedQuest())
            return false;
        // Without a count, uses the quest's completeValue but at least 1, so a value of 0 still
        // records progress.
        quest.SetProgressCount(count ?? Math.Max(1, quest.questData.completeValue));
        player.Send(new SC_GMCommand { command = eGMCmdType.SetQuestProcessCount, value = questId, value2 = quest.progressCount });
        // Runs for both quest commands, so /questcount also completes the quest once its count
        // meets the condition.
        if (quest.IsCompleteCondition())
            quest.ForceCompleted();
        player.Save();
        return true;
    }

    static bool SetTicket(Player player, long kind, bool isFree, short count)
    {
        // If the counter cannot be set, nothing is saved or sent.
        if (!player.Character.Tickets.SetCounter(kind, isFree, count))
            return false;
        player.Save();
        return Reply(player, new SC_GMCommand { command = isFree ? eGMCmdType.SetFreeDungeonTicket : eGMCmdType.SetDungeonTicket, value = kind, value2 = count });
    }

    static SC_DebugCharacterStat DescribeStats(Player player)
    {
        player.Actor.Ai.PrintStat(out _, out var values, out _, out var effects);
        return new() { statValues = values, statDict = GameMasters.StatsOf(player), statusEffectId = effects };
    }
}
