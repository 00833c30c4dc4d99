/*
 * Runs coin throws and blessings at the fountains and keeps one saved pot per server group and
 * fountain type. A request enters through Answer, which checks that the matching NPC stands in the
 * player's zone and then hands over to Throw or Bless. Throw takes the price, raises the pot
 * through SetPot, rolls on the grade the pot has now reached, and pays out. Pot, win history and
 * longest world buff share one SavedFountain, so a change lasts only once SetPot or Record has
 * saved it. ShowGrades copies the grade to the fountain actors, and ResumeBuffs restarts a saved
 * buff when a player comes online.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The fountains of gold and of gems. A part of each coin stays in the pot; the fuller it is, the higher the grade and the better the chances.</summary>
public sealed class Fountains
{
    const int ChanceScale = 10_000;

    readonly GameServer _server;
    readonly Documents<SavedFountain> _fountains;

    public Fountains(GameServer server)
    {
        _server = server;
        // The key must match the one that Of builds, group id, slash, type number, or saved pots
        // would not be found.
        _fountains = server.Servers.Store.Open("fountain", FountainJson.Default.SavedFountain, fountain => $"{fountain.ServerGroupId}/{fountain.Type}");
        server.InZone<CS_FountainInfo, SC_FountainInfo>((player, request) => Check(player, request.type, eNPCType.Fountain) is not eCommonResult.Success and var refusal
            ? new() { result = refusal, type = request.type }
            : new() { type = request.type, accumulateCurrency = Of(player.ServerGroupId, request.type).Pot, historyList = Recent(Of(player.ServerGroupId, request.type)) });
        server.InZone<CS_FountainGetReward, SC_FountainGetReward>(Answer);
        // SetPot refreshes only zones that hold players, so a zone that stood empty gets the right
        // look when somebody spawns there.
        server.World.Spawned += player => ShowGrades(player.Zone);
        server.WentOnline += _ => ResumeBuffs();
    }

    /// <summary>For scripts and tests: what the next coin wins in place of its roll.</summary>
    public eFountainRewardType? NextWin { get; set; }

    static LoaderFountain Table => ServerTables.All.loaderFountain;
    static FountainConfigConstant Constants => Table.configConstant!;

    /// <summary>
    /// A fountain without a saved document starts with an empty pot. The new object is not in the
    /// store until SetPot or Record saves it.
    /// </summary>
    public SavedFountain Of(int serverGroupId, eFountainType type) =>
        _fountains.Find($"{serverGroupId}/{(int)type}") ?? new SavedFountain { ServerGroupId = serverGroupId, Type = (int)type };

    /// <summary>Above the last grade there is none, so the pot ends there.</summary>
    public void SetPot(Player player, SavedFountain fountain, long pot)
    {
        var type = (eFountainType)fountain.Type;
        var before = fountain.Pot;
        var most = Table.GetFountainMaxAccumulatedCurrency(type);
        // With a maximum of 1000, a pot of 990 that gets 25 ends at 1000, and the rest is lost.
        fountain.Pot = Math.Min(pot, most);
        // Must come before ShowGrades, which looks the pot up again through Of.
        _fountains.Save(fountain);
        var grade = Table.GetFountainData(type, fountain.Pot)!;
        if (grade.grade == Table.GetFountainGrade(type, before))
            return;
        // Players of the group may share a zone, so Distinct refreshes it once. Those between
        // zones are left out because they have no zone to refresh.
        foreach (var zone in _server.PlayersOn(fountain.ServerGroupId).Where(other => other.IsInZone).Select(other => other.Zone).Distinct())
            ShowGrades(zone);
        // Reached only when the grade has changed, so further coins into a pot that is already in
        // the last grade are not announced again.
        if (grade.accumulateCurrency == most)
            RareFindAnnouncer.Announce(player, eChatSubType.Fountain, grade.maxGradeLocalizationKey!);
    }

    static IEnumerable<Actor> Find(Zone zone, eNPCType kind, eFountainType type) =>
        zone.Actors.Where(actor => actor.Player is null && actor.Ai.GetNpcType() == kind && actor.Ai.GetNpcTypeValue() == (int)type);

    /// <summary>
    /// The type is tested first, so callers that go on after Success hold Gold or Cash, the two
    /// types that CurrencyOf tells apart.
    /// </summary>
    static eCommonResult Check(Player player, eFountainType type, eNPCType kind) => type is not (eFountainType.Gold or eFountainType.Cash) ? eCommonResult.InvalidFountainType
        : Find(player.Zone, kind, type).Any() ? eCommonResult.Success
        : eCommonResult.InvalidFountainRequestZone;

    static eCurrencyType CurrencyOf(eFountainType type) => type == eFountainType.Gold ? eCurrencyType.Gold : eCurrencyType.Cash;

    static eCommonResult Bless(Player player, eFountainType type)
    {
        var isGold = type == eFountainType.Gold;
        var blessing = isGold ? Constants.fountainBlessGoldRewardSEId : Constants.fountainBlessCashRewardSEId;
        // Asked before payment, so a player whose stronger effect would block the blessing keeps
        // the money. The player is also the source of the effect, so Apply makes no resistance
        // roll.
        if (StatusEffects.HasStronger(player.Actor, blessing))
            return eCommonResult.AlreadyHaveBuff;
        var result = Goods.Pay(player, CurrencyOf(type), isGold ? Constants.fountainBlessGoldAmount : Constants.fountainBlessCashAmount);
        if (result == eCommonResult.Success)
            StatusEffects.Apply(player.Actor, blessing);
        return result;
    }

    /// <summary>
    /// Goes by what Throw wrote into the reply. A blessing, a world buff or a consolation gift sets
    /// neither item nor currency, and counts as a use alone.
    /// </summary>
    static void Count(Player player, SC_FountainGetReward reply)
    {
        player.QuestEvents.OnFountainUse(reply.requestType, reply.fountainType);
        if (reply.rewardItem.count > 0)
            player.QuestEvents.OnFountainGetItem(reply.fountainType);
        if (reply.rewardCurrency > 0)
            player.QuestEvents.OnFountainGetCurrency(reply.fountainType);
    }

    SC_FountainGetReward Answer(Player player, CS_FountainGetReward request)
    {
        var type = request.fountainType;
        var isThrow = request.requestType == eFountainRequestType.CoinThrow;
        var reply = new SC_FountainGetReward { fountainType = type, requestType = request.requestType };
        // Coins need the Fountain NPC and blessings the Trevi NPC. An unknown request type is
        // refused before the zone is searched.
        reply.result = !isThrow && request.requestType != eFountainRequestType.Bless ? eCommonResult.InvalidFountainRequestType
            : Check(player, type, isThrow ? eNPCType.Fountain : eNPCType.Trevi);
        if (reply.result == eCommonResult.Success)
            reply.result = isThrow ? Throw(player, type, reply) : Bless(player, type);
        if (reply.result == eCommonResult.Success)
            Count(player, reply);
        return reply;
    }

    eCommonResult Throw(Player player, eFountainType type, SC_FountainGetReward reply)
    {
        var (price, percent) = type == eFountainType.Gold
            ? (Constants.fountainCoinThrowGoldAmount, Constants.fountainAccumulateGoldRate)
            : (Constants.fountainCoinThrowCashAmount, Constants.fountainAccumulateCashRate);
        // Nothing has changed before this point, so a player who cannot pay leaves pot and roll
        // untouched.
        var lack = Goods.Pay(player, CurrencyOf(type), price);
        if (lack != eCommonResult.Success)
            return lack;
        var fountain = Of(player.ServerGroupId, type);
        // Integer arithmetic rounds the share down: a price of 150 at 5 percent adds 7.
        SetPot(player, fountain, fountain.Pot + price * percent / 100);
        // Read after the coin has been added, so a coin that lifts the pot into a higher grade is
        // already rolled with that grade's chances.
        var grade = Table.GetFountainData(type, fountain.Pot)!;
        switch (Roll(grade))
        {
            case eFountainRewardType.Currency:
                // The winner takes the whole pot, including the share of this coin. Prize and
                // history entry both read fountain.Pot, so the pot may be emptied only after them.
                Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, CurrencyBalances.ItemOf(CurrencyOf(type)), reply.rewardCurrency = fountain.Pot);
                Record(player, fountain, eFountainRewardType.Currency, grade.currencyRewardLocalizationKey, 0, fountain.Pot);
                SetPot(player, fountain, 0);
                break;
            case eFountainRewardType.Item:
                ItemIdCountPair? item = null;
                Table.GetFountainRewardItem(grade.itemRewardGroupId, eItemGrade.None, ref item);
                Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, [reply.rewardItem = item!]);
                Record(player, fountain, eFountainRewardType.Item, grade.itemRewardLocalizationKey, item!.itemId, item.count);
                break;
            case eFountainRewardType.WorldBuff:
                // The buff runs from now for the full length of its event. It replaces the
                // remembered one only if it ends later, so a short buff cannot cut short what
                // ResumeBuffs restores.
                var end = _server.Clock.LocalNow + LengthOf(reply.rewardEventId = grade.buffEventId);
                if (end > EndOfBuff(fountain))
                {
                    fountain.BuffEventId = grade.buffEventId;
                    fountain.BuffEnd = end;
                }
                _server.Schedule.Start(grade.buffEventId, LengthOf(grade.buffEventId));
                // Its save also stores the BuffEventId and BuffEnd set above, so it has to follow
                // them.
                Record(player, fountain, eFountainRewardType.WorldBuff, grade.buffRewardLocalizationKey, grade.buffEventId, 0);
                break;
            // No win still gives a consolation: a status effect for gold here, an item for the
            // other currency in the default case.
            case eFountainRewardType.None when type == eFountainType.Gold:
                StatusEffects.Apply(player.Actor, Constants.fountainCoinThrowGoldRewardSEId);
                break;
            default:
                Goods.Give(player, SC_ItemObtain.eObtainType.Fountain, Constants.fountainCoinThrowCashRewardItemId);
                break;
        }
        (reply.accumulateCurrency, reply.historyList) = (fountain.Pot, Recent(fountain));
        // The reply fields set just before come after the switch, so they show the emptied pot and
        // the new history entry.
        return eCommonResult.Success;
    }

    /// <summary>
    /// An event id without a row counts as zero minutes long.
    /// </summary>
    static TimeSpan LengthOf(int eventId) => TimeSpan.FromMinutes(ServerTables.All.GetServerEventData(eventId)?.endMinute ?? 0);

    /// <summary>None when it lies further ahead than the buff is long: the clock has been set back.</summary>
    DateTime EndOfBuff(SavedFountain fountain) => fountain.BuffEnd - _server.Clock.LocalNow <= LengthOf(fountain.BuffEventId) ? fountain.BuffEnd : default;

    /// <summary>A buff outlasts the servers on which it was won.</summary>
    void ResumeBuffs()
    {
        // Runs each time a player comes online, hence the test for events already running. If two
        // fountains hold the same event, the later end comes first and sets the remaining time.
        foreach (var fountain in _fountains.All.OrderByDescending(fountain => fountain.BuffEnd))
        {
            var left = EndOfBuff(fountain) - _server.Clock.LocalNow;
            if (left > TimeSpan.Zero && !_server.Schedule.Running.Any(running => running.Row.Id == fountain.BuffEventId))
                _server.Schedule.Start(fountain.BuffEventId, left);
        }
    }

    eFountainRewardType Roll(FountainData grade)
    {
        // Gives 0 to 9999, from which the chances are taken off in turn. With chances of 100, 2000
        // and 500, a roll of 1500 becomes 1400, then -600, and wins the item; 2300 becomes 2200,
        // then 200, which is below 500, and wins the buff; 2700 ends at 600 and wins nothing.
        var roll = _server.Random.Next(ChanceScale);
        var won = NextWin ?? ((roll -= grade.currencyRewardProb) < 0 ? eFountainRewardType.Currency
            : (roll -= grade.itemRewardProb) < 0 ? eFountainRewardType.Item
            : roll < grade.buffRewardProb ? eFountainRewardType.WorldBuff
            : eFountainRewardType.None);
        // The preset win holds for one coin, after which rolls decide again.
        NextWin = null;
        return won;
    }

    /// <summary>
    /// Adds the win, trims the history and saves the whole fountain. The notice carries the id if
    /// there is one, otherwise the value, so an item win names the item and a currency win the
    /// amount.
    /// </summary>
    void Record(Player player, SavedFountain fountain, eFountainRewardType kind, string? noticeKey, int id, long value)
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
        fountain.History = Recent(fountain);
        _fountains.Save(fountain);
        // His client first tells him of the throw.
        _server.AfterReply(() => RareFindAnnouncer.Announce(player, eChatSubType.Fountain, $"{noticeKey}|{player.Name}|{(id != 0 ? id : value)}"));
    }

    /// <summary>
    /// Drops wins older than the day limit, then keeps the last ones up to the count limit.
    /// TakeLast yields the newest because entries are appended in order of time.
    /// </summary>
    List<FountainRewardHistory> Recent(SavedFountain fountain) =>
        [.. fountain.History.Where(win => win.rewardDate.AddDays(Constants.fountainHistoryMaxDay) > _server.Clock.LocalNow).TakeLast(Constants.fountainHistoryMaxCount)];

    void ShowGrades(Zone zone)
    {
        foreach (var type in (ReadOnlySpan<eFountainType>)[eFountainType.Gold, eFountainType.Cash])
        {
            foreach (var actor in Find(zone, eNPCType.Fountain, type))
            {
                // Relies on the grade states following one another in the enum: grade 3 is
                // FountainGrade0 plus 3.
                var state = (eObjectActionType)((int)eObjectActionType.FountainGrade0 + Table.GetFountainGrade(type, Of(zone.ServerGroupId, type).Pot));
                // Skips actors that already show the grade, since this runs at each spawn.
                if (actor.Record.objectActionType != state)
                    FieldObjects.SetState(actor, state);
            }
        }
    }
}
