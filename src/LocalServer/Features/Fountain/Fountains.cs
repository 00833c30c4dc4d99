/*
 * Keeps one pot of gold and one of gems for each server group, and answers requests to view a
 * fountain, throw a coin or buy a blessing. A throw takes the price, adds a share of it to the
 * pot, rolls a prize by the pot's grade and records the win. SavedFountain holds the shared state,
 * which SetPot and Record save after changing it. ShowGrades makes the fountains in a zone display
 * the grade of their pot. Saved world buffs resume when a player goes online.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The fountains of gold and gems, where players throw coins to win prizes.</summary>
public sealed class Fountains
{
    /// <summary>
    /// Chances in the fountain table are parts of 10,000, so 250 means 2.5 percent.
    /// </summary>
    const int ChanceScale = 10_000;

    readonly GameServer _server;
    readonly Documents<SavedFountain> _fountains;

    public Fountains(GameServer server)
    {
        _server = server;
        // The key is the server group and the number of the type, such as 1/2. Of must build it in
        // the same format, or saved fountains are not found.
        _fountains = server.Servers.Store.Open("fountain", FountainJson.Default.SavedFountain, fountain => $"{fountain.ServerGroupId}/{fountain.Type}");
        server.InZone<CS_FountainInfo, SC_FountainInfo>(Describe);
        server.InZone<CS_FountainGetReward, SC_FountainGetReward>(ThrowOrBless);
        // SetPot refreshes only zones that have players in them. A zone that was empty at the time
        // catches up here when somebody spawns in it.
        server.World.Spawned += player => ShowGrades(player.Zone);
        // Runs each time a player goes online. ResumeBuffs skips buffs that are already running,
        // so repeated calls do not start them again.
        server.WentOnline += _ => ResumeBuffs();
    }

    /// <summary>Result of the next coin throw, for scripts and tests; null for a random result.</summary>
    public eFountainRewardType? NextWin { get; set; }

    static LoaderFountain Table => ServerTables.All.loaderFountain;
    static FountainConfigConstant Constants => Table.configConstant!;

    /// <summary>
    /// Returns an empty fountain if none is saved yet. That new object is not in the store until
    /// SetPot or Record saves it.
    /// </summary>
    public SavedFountain Of(int serverGroupId, eFountainType type) =>
        _fountains.Find($"{serverGroupId}/{(int)type}") ?? new SavedFountain { ServerGroupId = serverGroupId, Type = (int)type };

    /// <summary>Sets the amount in a fountain's pot, up to its maximum. Notifies players of a new grade.</summary>
    public void SetPot(Player player, SavedFountain fountain, long pot)
    {
        var type = (eFountainType)fountain.Type;
        // Must be read before the pot changes, because the comparison below needs the old grade.
        var before = fountain.Pot;
        var most = Table.GetFountainMaxAccumulatedCurrency(type);
        fountain.Pot = Math.Min(pot, most);
        _fountains.Save(fountain);
        var grade = Table.GetFountainData(type, fountain.Pot)!;
        if (grade.grade == Table.GetFountainGrade(type, before))
            return;
        // Distinct refreshes a zone once, however many players are in it.
        foreach (var zone in _server.PlayersOn(fountain.ServerGroupId).Where(other => other.IsInZone).Select(other => other.Zone).Distinct())
            ShowGrades(zone);
        // Announces a full pot only when the grade has just changed. Later throws into a full pot
        // leave the grade as it is and return above.
        if (grade.accumulateCurrency == most)
            RareFindAnnouncer.Announce(player, eChatSubType.Fountain, grade.maxGradeLocalizationKey!);
    }

    /// <summary>
    /// The type value of these NPCs is the number of a fountain type, which tells the gold and the
    /// gem ones apart.
    /// </summary>
    static IEnumerable<Actor> Find(Zone zone, eNPCType kind, eFountainType type) =>
        zone.Actors.Where(actor => actor.Player is null && actor.Ai.GetNpcType() == kind && actor.Ai.GetNpcTypeValue() == (int)type);

    /// <summary>
    /// Accepts a request only if the player's zone contains an NPC of the given kind and fountain
    /// type. It also narrows the type to Gold or Cash, on which the later choices between two
    /// prices and two currencies depend.
    /// </summary>
    static eCommonResult Check(Player player, eFountainType type, eNPCType kind)
    {
        if (type is not (eFountainType.Gold or eFountainType.Cash))
            return eCommonResult.InvalidFountainType;
        return Find(player.Zone, kind, type).Any() ? eCommonResult.Success : eCommonResult.InvalidFountainRequestZone;
    }

    /// <summary>
    /// Treats every type except Gold as Cash, so the type must have passed Check first.
    /// </summary>
    static eCurrencyType CurrencyOf(eFountainType type) => type == eFountainType.Gold ? eCurrencyType.Gold : eCurrencyType.Cash;

    static eCommonResult Bless(Player player, eFountainType type)
    {
        var result = Check(player, type, eNPCType.Trevi);
        if (result != eCommonResult.Success)
            return result;
        var isGold = type == eFountainType.Gold;
        var blessing = isGold ? Constants.fountainBlessGoldRewardSEId : Constants.fountainBlessCashRewardSEId;
        // Comes before the payment, so that a refused blessing costs nothing.
        if (StatusEffects.HasStronger(player.Actor, blessing))
            return eCommonResult.AlreadyHaveBuff;
        result = Goods.Pay(player, CurrencyOf(type), isGold ? Constants.fountainBlessGoldAmount : Constants.fountainBlessCashAmount);
        if (result == eCommonResult.Success)
            StatusEffects.Apply(player.Actor, blessing);
        return result;
    }

    /// <summary>
    /// Reads the wins from the reply, so it must run after the reply is filled. Only an item or pot
    /// win sets these fields; a world buff, a consolation prize or a blessing counts just as a use.
    /// </summary>
    static void ReportToQuests(Player player, SC_FountainGetReward reply)
    {
        player.QuestEvents.OnFountainUse(reply.requestType, reply.fountainType);
        if (reply.rewardItem.count > 0)
            player.QuestEvents.OnFountainGetItem(reply.fountainType);
        if (reply.rewardCurrency > 0)
            player.QuestEvents.OnFountainGetCurrency(reply.fountainType);
    }

    SC_FountainInfo Describe(Player player, CS_FountainInfo request)
    {
        var result = Check(player, request.type, eNPCType.Fountain);
        if (result != eCommonResult.Success)
            return new() { result = result, type = request.type };
        var fountain = Of(player.ServerGroupId, request.type);
        return new() { type = request.type, accumulateCurrency = fountain.Pot, historyList = Recent(fountain) };
    }

    SC_FountainGetReward ThrowOrBless(Player player, CS_FountainGetReward request)
    {
        var type = request.fountainType;
        var reply = new SC_FountainGetReward { fountainType = type, requestType = request.requestType };
        // Throw also writes its prize, pot and history into the reply, while Bless only supplies
        // the result.
        reply.result = request.requestType switch
        {
            eFountainRequestType.CoinThrow => Throw(player, type, reply),
            eFountainRequestType.Bless => Bless(player, type),
            _ => eCommonResult.InvalidFountainRequestType,
        };
        if (reply.result == eCommonResult.Success)
            ReportToQuests(player, reply);
        return reply;
    }

    eCommonResult Throw(Player player, eFountainType type, SC_FountainGetReward reply)
    {
        var result = Check(player, type, eNPCType.Fountain);
        if (result != eCommonResult.Success)
            return result;
        var isGold = type == eFountainType.Gold;
        var price = isGold ? Constants.fountainCoinThrowGoldAmount : Constants.fountainCoinThrowCashAmount;
        var potPercent = isGold ? Constants.fountainAccumulateGoldRate : Constants.fountainAccumulateCashRate;
        result = Goods.Pay(player, CurrencyOf(type), price);
        if (result != eCommonResult.Success)
            return result;
        var fountain = Of(player.ServerGroupId, type);
        // Feeds the pot before the roll, so the player can win part of his own coin. The integer
        // division drops fractions: a price of 50 at 5 percent adds 2. A full pot does not grow,
        // but the price is still paid.
        SetPot(player, fountain, fountain.Pot + price * potPercent / 100);
        // Must be looked up after SetPot, because the chances and prizes belong to the grade of
        // the new pot.
        var grade = Table.GetFountainData(type, fountain.Pot)!;
        switch (Roll(grade))
        {
            case eFountainRewardType.Currency:
                GivePot(player, fountain, grade, reply);
                break;
            case eFountainRewardType.Item:
                GiveItem(player, fountain, grade, reply);
                break;
            case eFountainRewardType.WorldBuff:
                StartWorldBuff(player, fountain, grade, reply);
                break;
            // A gold throw without a win gives a status effect instead. The same result for gems
            // falls through to the default case.
            case eFountainRewardType.None when isGold:
                StatusEffects.Apply(player.Actor, Constants.fountainCoinThrowGoldRewardSEId);
                break;
            default:
                // The fountain of gems gives a small item if nothing was won.
                Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, Constants.fountainCoinThrowCashRewardItemId);
                break;
        }
        // Must be read after the prize is given, because a pot win empties the pot and a recorded
        // win changes the history. After a pot win this is 0, while rewardCurrency holds the
        // amount won.
        reply.accumulateCurrency = fountain.Pot;
        reply.historyList = Recent(fountain);
        return eCommonResult.Success;
    }

    void GivePot(Player player, SavedFountain fountain, FountainData grade, SC_FountainGetReward reply)
    {
        reply.rewardCurrency = fountain.Pot;
        Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, CurrencyBalances.ItemOf(CurrencyOf((eFountainType)fountain.Type)), fountain.Pot);
        Record(player, fountain, eFountainRewardType.Currency, grade.currencyRewardLocalizationKey!, id: 0, fountain.Pot);
        // Must stay last, because the reply, the payout and the history entry above all read the
        // pot.
        SetPot(player, fountain, pot: 0);
    }

    void GiveItem(Player player, SavedFountain fountain, FountainData grade, SC_FountainGetReward reply)
    {
        ItemIdCountPair? drawn = null;
        Table.GetFountainRewardItem(grade.itemRewardGroupId, cheatItemGrade: eItemGrade.None, ref drawn);
        // The grade's reward group must yield an item, since the reply, the payout and the history
        // all use it.
        var item = drawn!;
        reply.rewardItem = item;
        Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, [item]);
        Record(player, fountain, eFountainRewardType.Item, grade.itemRewardLocalizationKey!, item.itemId, item.count);
    }

    void StartWorldBuff(Player player, SavedFountain fountain, FountainData grade, SC_FountainGetReward reply)
    {
        reply.rewardEventId = grade.buffEventId;
        var length = LengthOf(grade.buffEventId);
        // The end is on the server's clock, so that ResumeBuffs can work out the time left after a
        // restart.
        var end = _server.Clock.LocalNow + length;
        // Saves the new buff only if it ends later than the fountain's saved buff.
        if (end > EndOfLastBuff(fountain))
        {
            fountain.BuffEventId = grade.buffEventId;
            fountain.BuffEnd = end;
        }
        // Starts the event whether or not its end was saved above. The saved values serve only to
        // resume a buff.
        _server.Schedule.Start(grade.buffEventId, length);
        // Also saves the fountain, and with it the buff id and end that were set above.
        Record(player, fountain, eFountainRewardType.WorldBuff, grade.buffRewardLocalizationKey!, grade.buffEventId, value: 0);
    }

    /// <summary>
    /// An event that is missing from the table has length zero, so a saved buff of such an event
    /// counts as over.
    /// </summary>
    static TimeSpan LengthOf(int eventId) => TimeSpan.FromMinutes(ServerTables.All.GetServerEventData(eventId)?.endMinute ?? 0);

    /// <summary>Returns when the fountain's buff ends, or <see cref="DateTime.MinValue"/> if the clock was set back to before the buff started.</summary>
    DateTime EndOfLastBuff(SavedFountain fountain) => fountain.BuffEnd - _server.Clock.LocalNow <= LengthOf(fountain.BuffEventId) ? fountain.BuffEnd : DateTime.MinValue;

    /// <summary>Resumes saved world buffs that are not running, such as after a server restart.</summary>
    void ResumeBuffs()
    {
        // Sorts by latest end, because only the first of several fountains with the same buff starts it.
        foreach (var fountain in _fountains.All.OrderByDescending(fountain => fountain.BuffEnd))
        {
            // With 20 minutes left of a 60-minute buff, this is 20 minutes. If a clock set back
            // makes 90 minutes seem left, EndOfLastBuff returns MinValue, so the result is
            // negative and the buff does not resume.
            var left = EndOfLastBuff(fountain) - _server.Clock.LocalNow;
            if (left > TimeSpan.Zero && !_server.Schedule.Running.Any(running => running.Row.Id == fountain.BuffEventId))
                _server.Schedule.Start(fountain.BuffEventId, left);
        }
    }

    /// <summary>
    /// Cuts the scale into consecutive ranges, one for each prize. With chances of 100, 900 and
    /// 500, rolls from 0 to 99 win the pot, 100 to 999 an item, 1,000 to 1,499 a world buff, and
    /// higher ones nothing.
    /// </summary>
    eFountainRewardType Roll(FountainData grade)
    {
        // Draws even if NextWin is set, so that later random numbers stay the same.
        var roll = _server.Random.Next(ChanceScale);
        if (NextWin is { } chosen)
        {
            // Clears the choice, so that it decides a single throw, whoever makes it.
            NextWin = null;
            return chosen;
        }
        if (roll < grade.currencyRewardProb)
            return eFountainRewardType.Currency;
        // Shifts the roll to the start of the next range, so it can be compared with that prize's
        // own chance.
        roll -= grade.currencyRewardProb;
        if (roll < grade.itemRewardProb)
            return eFountainRewardType.Item;
        roll -= grade.itemRewardProb;
        return roll < grade.buffRewardProb ? eFountainRewardType.WorldBuff : eFountainRewardType.None;
    }

    /// <summary>
    /// Adds a win to the history and queues its announcement. The notice ends with the id, or with
    /// the value if the id is 0: an item id, an event id, or the amount of a pot.
    /// </summary>
    void Record(Player player, SavedFountain fountain, eFountainRewardType kind, string noticeKey, int id, long value)
    {
        fountain.History.Add(new()
        {
            charName = player.Name,
            characterId = player.Character.Info.characterId,
            rewardType = (byte)kind,
            rewardId = id,
            rewardValue = value,
            rewardDate = _server.Clock.LocalNow,
        });
        // Trims after adding, so that the new win counts towards the limit and the oldest one
        // drops out.
        fountain.History = Recent(fountain);
        _fountains.Save(fountain);
        // Announces the win after the reply, so that the player's own client shows the coin throw first.
        _server.AfterReply(() => RareFindAnnouncer.Announce(player, eChatSubType.Fountain, $"{noticeKey}|{player.Name}|{(id != 0 ? id : value)}"));
    }

    /// <summary>
    /// Drops expired wins, then keeps the last ones, which are the newest because Record appends.
    /// With a limit of 3, wins A to E become C, D and E. The result is a new list, so a reply does
    /// not share the saved one.
    /// </summary>
    List<FountainRewardHistory> Recent(SavedFountain fountain) =>
        [.. fountain.History.Where(win => win.rewardDate.AddDays(Constants.fountainHistoryMaxDay) > _server.Clock.LocalNow).TakeLast(Constants.fountainHistoryMaxCount)];

    void ShowGrades(Zone zone)
    {
        foreach (var type in (ReadOnlySpan<eFountainType>)[eFountainType.Gold, eFountainType.Cash])
        {
            var grade = Table.GetFountainGrade(type, Of(zone.ServerGroupId, type).Pot);
            // Relies on the grade states having consecutive values: grade 2 is two above
            // FountainGrade0.
            var state = (eObjectActionType)((int)eObjectActionType.FountainGrade0 + grade);
            foreach (var actor in Find(zone, eNPCType.Fountain, type))
            {
                // Skips fountains that already show the grade, because this runs at each spawn.
                if (actor.Record.objectActionType != state)
                    FieldObjects.SetState(actor, state);
            }
        }
    }
}
