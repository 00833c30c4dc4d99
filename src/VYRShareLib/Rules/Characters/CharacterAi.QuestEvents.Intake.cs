/*
 * Turns things that happen to a character, such as a kill, a purchase or an enchantment, into
 * reports for its subscribed quests. A handler lists pairs of quest type and target, and Raise
 * finds the listeners of their common EventType and calls them once per pair. RaiseIfAny first
 * drops counts of 0 or less. OnTimeLimitZoneProcessTime and OnStatOver look up the listeners
 * themselves, because they remember a value and report only when it rises. Listeners come from
 * SubscribeEvent, so an event raised before that reaches no quest.
 */
using static VYRShareLib.eQuestType;

namespace VYRShareLib;

public partial class CharacterAi
{
    // An event reads its listeners once, before its first report. So a quest that one report starts does not get the other reports of the same event.
    public partial class QuestEvents
    {
        const int Any = Quest.AnyTarget;
        static readonly eStat[] QuestStats = [eStat.Str, eStat.Dex, eStat.Con, eStat.Int, eStat.Luk];

        /// <summary>Highest stats that were reported.</summary>
        readonly Stat maxStat = new();
        /// <summary>Last reported time in a zone with a time limit, in minutes.</summary>
        int beforeProcessTime;

        /// <summary>Reports an event without a method of its own, such as those that only the server counts: levels, friends, collections.</summary>
        public void Report(eQuestType type, int completeId = Any, long value = 1) => Raise([(type, completeId)], value);

        /// <summary>
        /// One kill is offered by character, by race and by grade, so quests of all three types can
        /// advance on it. This is the handler that passes an area on.
        /// </summary>
        public void OnHuntEvent(int huntedCharId, int huntedRace, int count, int level, int mobGrade, int parantAreaId) =>
            Raise([(Hunt, huntedCharId), (HuntSpecificRace, huntedRace), (HuntByMobGrade, mobGrade)], count, parantAreaId);

        /// <summary>
        /// The item id serves as target for three quest types and the item type for the fourth. All
        /// four belong to EventType.GetItem, as Raise requires.
        /// </summary>
        public void OnItemGetEvent(int itemId, int itemType, long count) =>
            RaiseIfAny([(GetItemId, itemId), (GetQuestItem, itemId), (GetItemType, itemType), (eQuestType.Collection, itemId)], count);

        public void OnShopItemBuy(int shopGroup, int itemId, long count) => RaiseIfAny([(ShopBuyItem, itemId), (ShopBuyType, shopGroup)], count);
        public void OnCraftItem(int craftId) => Raise([(CraftItem, Any), (TutorialCraftItem, craftId)]);
        /// <summary>
        /// A tutorial purchase is reported only under the tutorial type, so it does not advance
        /// ordinary BMBuyItem quests.
        /// </summary>
        public void OnBMBuyItem(int bmId, bool isTutorial) => Report(isTutorial ? TutorialBMBuyItem : BMBuyItem, bmId);
        public void OnGainGold(long count) => RaiseIfAny([(GetGold, Any)], count);
        public void OnUseGold(long count) => RaiseIfAny([(UseGold, Any)], count);
        /// <summary>
        /// Goes straight to Raise, so a count of 0 would still be reported, unlike in
        /// OnUseItemBySystem.
        /// </summary>
        public void OnUseItem(int itemId, int itemType, int count) => Raise([(UseItem, itemId), (UseItemType, itemType)], count);
        public void OnUseItemBySystem(int itemId, eItemType itemType, int count) => RaiseIfAny([(UseRaceDmgItem, itemId), (UseRaceDmgItemType, (int)itemType)], count);
        public void OnRide() => Report(Ride);

        /// <summary>
        /// Each attempt counts as a try, whatever its result. A success with enchantNum 7 gives
        /// three reports: a try, a success and a success with target 7. A failure gives two.
        /// </summary>
        public void OnItemEnchant(int enchantNum, bool IsEnchantSuccess) => Raise(IsEnchantSuccess
            ? [(EnchantItemTryCount, Any), (EnchantItemSucess, Any), (EnchantItemNumSuccess, enchantNum)]
            : [(EnchantItemTryCount, Any), (EnchantItemFail, Any)]);

        public void OnShardEnchant(eShardType type, int enchantNum, bool isSuccess) => Raise(isSuccess
            ? [(ShardEnchantTypeSuccess, (int)type), (ShardEnchantNumSuccess, enchantNum), (ShardEnchantTypeTryCount, (int)type)]
            : [(ShardEnchantTypeFail, (int)type), (ShardEnchantTypeTryCount, (int)type)]);

        public void OnPetMix(int count) => Report(PetMix, Any, count);
        public void OnPetAwaken(bool isSuccess) => Raise(isSuccess ? [(PetAwakenTryCount, Any), (PetAwakenSuccess, Any)] : [(PetAwakenTryCount, Any)]);
        public void OnZoneEnter(int zoneId) => Report(ZoneEnter, zoneId);
        public void OnDungeonEnter(int dungeonType) => Report(DungeonTypeEnter, dungeonType);
        public void OnDungeonClear(int dungeonType) => Report(DungeonClearType, dungeonType);
        public void OnFloorClear(int floor) => Report(FloorClear, floor);
        public void OnManorScrambleKill() => Report(ManorScrambleKill);
        public void OnManorBattle(bool isWin) => Raise(isWin ? [(ManorBattleJoin, Any), (ManorBattleSuccess, Any)] : [(ManorBattleJoin, Any)]);
        /// <summary>
        /// Hands questID to the listeners along with the target, so that they can tell which quest
        /// the interaction was for.
        /// </summary>
        public void OnNpcInteraction(int characterId, int questID) => Raise([(NpcInteraction, characterId)], questID: questID);
        public void OnTriggerArea(int questAreaId, int questID) => Raise([(TriggerArea, questAreaId)], questID: questID);
        public void OnQuestCompleted(eQuestCategory category) => Report(QuestCompleted, (int)category);

        public void OnFountainUse(eFountainRequestType requestType, eFountainType fountainType)
        {
            // Other request types report nothing. The item or currency that a fountain gives is
            // reported by the two methods below.
            if (requestType is eFountainRequestType.CoinThrow or eFountainRequestType.Bless)
                Report(requestType == eFountainRequestType.Bless ? FountainGetBless : FountainCoinThrow, (int)fountainType);
        }

        public void OnFountainGetItem(eFountainType type) => Report(FountainGetItem, (int)type);
        public void OnFountainGetCurrency(eFountainType type) => Report(FountainGetCurrency, (int)type);

        /// <param name="processTime">Time in the zone in seconds. Quests count full minutes.</param>
        public void OnTimeLimitZoneProcessTime(int timeGroupId, float processTime, bool isCompleted)
        {
            // Returning here leaves beforeProcessTime as it was, so minutes that had no listeners
            // are not marked as reported.
            if (!_eventDic.TryGetValue(EventType.Zone, out var listeners))
                return;
            // The cast drops the fraction: 59 seconds give 0 and 130 seconds give 2.
            var minutes = (int)(processTime / 60);
            // beforeProcessTime holds the minutes reported last, in any time group. ClearEvents resets it.
            if (beforeProcessTime < minutes)
            {
                // Sends the total minutes and not the increase. If 1 was reported last, 130
                // seconds send 2.
                listeners?.Invoke(TimeLimitZoneProcess, timeGroupId, minutes, areaId: 0, questID: 0);
                beforeProcessTime = minutes;
            }
            // Comes after the minutes, so quests see the final time before the completion. It is
            // sent even if no new minute was reached.
            if (isCompleted)
                listeners?.Invoke(TimeLimitZoneCompleteCount, timeGroupId, value: 1, areaId: 0, questID: 0);
        }

        public void OnCharacterSelect() => Report(CharacterSelect);

        public void OnStatOver(Stat stat)
        {
            // Leaves before maxStat is touched, so a stat that nobody listened to can still be
            // reported later.
            if (!_eventDic.TryGetValue(EventType.Character, out var listeners))
                return;
            for (var i = 0; i < QuestStats.Length; i++)
            {
                var value = stat.GetStat(QuestStats[i]);
                // Only a new maximum is reported. After 12, a value of 11 or 12 is skipped and 13
                // goes out, so taking off and putting on equipment does not repeat a report.
                if (value <= maxStat.GetStat(QuestStats[i]))
                    continue;
                // Stored before the call, so a listener that leads back to this method does not
                // report the same value again.
                maxStat.SetStat(QuestStats[i], value);
                // The quest types from StatStrOver on are in the order of QuestStats.
                listeners?.Invoke(StatStrOver + i, Any, value, areaId: 0, questID: 0);
            }
        }

        public void OnGainExp(long exp) => Report(GainExp, Any, exp);
        /// <summary>
        /// Killing a chaotic player counts as an ordinary player kill too, so it advances both
        /// quest types.
        /// </summary>
        public void OnPlayerKill(int targetChaoticId) => Raise(targetChaoticId != 0 ? [(PlayerKill, Any), (ChaoticPlayerKill, targetChaoticId)] : [(PlayerKill, Any)]);

        public void OnDeadEvent(int deadedCharId, int count)
        {
            // Progress comes first and failure second. The fail delegate is read only after the
            // progress reports, so a quest that was unsubscribed by them is no longer told to
            // fail. A count of 0 skips the progress but not the failure.
            RaiseIfAny([(eQuestType.Dead, deadedCharId)], count);
            _OnQuestFailEvent?.Invoke(eQuestFailType.TargetDead, deadedCharId);
        }

        /// <summary>
        /// For events whose amount may be 0 or negative, where a report would carry no progress.
        /// </summary>
        void RaiseIfAny(ReadOnlySpan<(eQuestType, int)> reports, long count)
        {
            if (count > 0)
                Raise(reports, count);
        }

        /// <param name="reports">Quest types with their targets, all of the same <see cref="EventType"/>.</param>
        void Raise(ReadOnlySpan<(eQuestType Type, int CompleteId)> reports, long value = 1, int areaId = 0, int questID = 0)
        {
            // The kind is taken from the first report alone, so the span must not be empty, and a
            // type of another kind further on would reach the wrong listeners. Types without a
            // kind end here.
            if (KindOf(reports[0].Type) is not { } kind || _eventDic.GetValueOrDefault(kind) is not { } listeners)
                return;
            // A delegate does not change once it is read, so a quest that unsubscribes during one
            // report still gets the remaining ones.
            foreach (var (type, completeId) in reports)
                listeners(type, completeId, value, areaId, questID);
        }
    }
}
