/*
 * Keeps the running quests of a character and the delegates through which events reach them.
 * SubcribeQuest adds a quest to the delegates, to _questDic and, if it needs a dropped item, to
 * _questDropDic; UnsubcribeQuest takes it out of all three. KindOf sorts quest types into event
 * types, and both subscribing and raising use it, so a quest is found under the same key that its
 * events are sent to. ClearEvents empties everything at once.
 */
namespace VYRShareLib;

public partial class CharacterAi
{
    QuestEvents? _questEvents;

    /// <summary>Null for characters whose actions do not count towards quests.</summary>
    public QuestEvents? questEvents { get => _questEvents; private set => _questEvents = value; }

    /// <summary>The running quests and achievements of a character. Forwards events of the character to them.</summary>
    public partial class QuestEvents
    {
        /// <summary>
        /// Key of the listener delegates. It is coarser than eQuestType: a listener gets the events
        /// of its whole group, which is why the quest type is passed along.
        /// </summary>
        public enum EventType
        {
            Hunt, Currency, GetItem, UseItem, Enchant, Shop, Zone, Character, Community, Battle, SystemItem, Dead, PVP, GainExp, Trade, Collection,
        }

        delegate void _OnEvent(eQuestType questType, int completeId, long value, int areaId, int questID);
        delegate void _OnFailEvent(eQuestFailType failType, int value);

        /// <summary>Quests by the subscribe id that they had when they were added.</summary>
        readonly OrderedDictionary<int, Quest> _questDic = [];
        /// <summary>
        /// A value can be null after the last quest of a kind has left; Raise treats that like a
        /// missing key.
        /// </summary>
        readonly Dictionary<EventType, _OnEvent?> _eventDic = [];
        /// <summary>Quests that need an item, by the id of the character that drops it and by subscribe id.</summary>
        readonly Dictionary<int, Dictionary<int, Quest>> _questDropDic = [];
        _OnFailEvent? _OnQuestFailEvent;

        /// <summary>
        /// Returns false and changes nothing if the quest is not running or its id is taken.
        /// </summary>
        public bool SubcribeQuest(Quest quest)
        {
            var id = quest.GetSubscribeId();
            if (!quest.IsRunning() || _questDic.ContainsKey(id))
            {
                // A quest that has ended is reported as such, even if its id is taken too.
                var reason = quest.IsRunning() ? "exist" : "end quest";
                VYRLog.Warn($"SubcribeQuest error : {reason} :{id}");
                return false;
            }
            // The handlers and the entry in _questDic come before OnSubscribe, so while that runs
            // the quest can already be found and receives events.
            SubscribeEvent(quest);
            _questDic.Add(id, quest);
            quest.OnSubscribe();
            if (WantsDrop(quest))
            {
                // TryAdd keeps a map that is already there, so several quests can wait for drops
                // of the same character.
                _questDropDic.TryAdd(quest.questData.dropCompleteId, []);
                _questDropDic[quest.questData.dropCompleteId][id] = quest;
            }
            return true;
        }

        public void UnsubcribeQuest(Quest quest)
        {
            // Goes on with the stored object and not the argument. Removing a handler from a
            // delegate matches the instance, so another object with the same id would leave the
            // stored quest subscribed.
            if (!_questDic.Remove(quest.GetSubscribeId(), out var stored))
                return;
            stored.OnUnSubscribe();
            UnsubscribeEvent(stored);
            RemoveFromQuestDropMap(stored);
        }

        public void SubscribeEvent(Quest quest)
        {
            // A quest type without an event type gets no handler here, though SubcribeQuest still
            // keeps the quest in _questDic.
            if (KindOf(quest.GetQuestType()) is { } kind)
                _eventDic[kind] = _eventDic.GetValueOrDefault(kind) + quest.OnEvent;
            // Needs questData to be set. Quests with a failType of 0 are never told of failures.
            if (quest.questData.failType != 0)
                _OnQuestFailEvent += quest.OnFailEvent;
        }

        public void UnsubscribeEvent(Quest quest)
        {
            // Reading a missing key through the indexer would throw, hence the check.
            if (KindOf(quest.GetQuestType()) is { } kind && _eventDic.ContainsKey(kind))
                _eventDic[kind] -= quest.OnEvent;
            if (quest.questData.failType != 0)
                _OnQuestFailEvent -= quest.OnFailEvent;
        }

        /// <summary>
        /// Leaves out quests with a questId of 0. The result is a copy, so a caller can unsubscribe
        /// quests while going through it.
        /// </summary>
        public Quest[] GetSubcribeQuests() => [.. _questDic.Values.Where(quest => quest.questId != 0)];

        /// <summary>
        /// The argument is compared with subscribe ids, the keys of _questDic.
        /// </summary>
        public Quest? GetQuest(int questIdId) => _questDic.GetValueOrDefault(questIdId);

        /// <summary>Returns the quests that need an item dropped by characters with this id.</summary>
        public Quest[] GetDropQuests(int characterId) => _questDropDic.TryGetValue(characterId, out var quests) ? [.. quests.Values] : [];

        public void RemoveFromQuestDropMap(Quest quest)
        {
            // An emptied inner map stays in place, and GetDropQuests then returns an empty array.
            if (WantsDrop(quest))
                _questDropDic.GetValueOrDefault(quest.questData.dropCompleteId)?.Remove(quest.GetSubscribeId());
        }

        /// <summary>
        /// Drops the quests without calling OnUnSubscribe on them, unlike UnsubcribeQuest.
        /// </summary>
        public void ClearEvents()
        {
            _eventDic.Clear();
            _OnQuestFailEvent = null;
            _questDic.Clear();
            _questDropDic.Clear();
            // Lets the first minutes be reported again, even if a higher number was reached
            // before.
            beforeProcessTime = 0; // minutes reported in a zone with a time limit
        }

        /// <summary>
        /// Missing questData gives false, so such a quest never enters the drop map.
        /// </summary>
        static bool WantsDrop(Quest quest) => quest.questData?.questType is eQuestType.GetQuestItem or eQuestType.Collection;

        /// <summary>
        /// Types that are raised together must map to the same event type. The range patterns
        /// depend on the numeric order of eQuestType: a value inserted between StatStrOver and
        /// StatLuckOver, for example, becomes a Character type without a change here. Null means
        /// that no event reaches the type.
        /// </summary>
        static EventType? KindOf(eQuestType type) => type switch
        {
            eQuestType.Hunt or eQuestType.HuntSpecificRace or eQuestType.HuntByMobGrade or eQuestType.HuntCheckLevel => EventType.Hunt,
            eQuestType.GetGold or eQuestType.UseGold or eQuestType.UseSP => EventType.Currency,
            eQuestType.GetQuestItem or eQuestType.GetItemId or eQuestType.GetItemType or eQuestType.Collection or eQuestType.ShopBuyItem
                or eQuestType.ShopBuyType or eQuestType.CraftItem or eQuestType.BMBuyItem or eQuestType.BMMailItemRecv or eQuestType.TutorialBMBuyItem
                or eQuestType.TutorialItemRestore or eQuestType.TutorialCraftItem => EventType.GetItem,
            eQuestType.UseItem or eQuestType.UseItemType => EventType.UseItem,
            eQuestType.EnchantItemSucess or eQuestType.EnchantItemTryCount or eQuestType.EnchantItemFail or eQuestType.EnchantItemNumSuccess
                or eQuestType.ShardEnchantTypeSuccess or eQuestType.ShardEnchantNumSuccess or eQuestType.ShardEnchantTypeTryCount
                or eQuestType.ShardEnchantTypeFail or eQuestType.PetMix or eQuestType.PetAwakenTryCount or eQuestType.PetAwakenSuccess => EventType.Enchant,
            eQuestType.TriggerArea or eQuestType.ZoneEnter or eQuestType.QuestCompleted or eQuestType.NpcInteraction or eQuestType.DungeonTypeEnter
                or eQuestType.DungeonClearType or eQuestType.FloorClear or eQuestType.ManorScrambleKill or eQuestType.ManorBattleSuccess
                or eQuestType.FlightUse or eQuestType.Jump or eQuestType.ManorBattleJoin or eQuestType.ClientQuest or eQuestType.TimeLimitZoneCompleteCount
                or eQuestType.TimeLimitZoneProcess or (>= eQuestType.FountainCoinThrow and <= eQuestType.FountainGetCurrency)
                or eQuestType.DungeonClearInParty => EventType.Zone,
            eQuestType.LevelUp or eQuestType.RuneWordLot or eQuestType.NobleTitle or (>= eQuestType.StatStrOver and <= eQuestType.StatLuckOver)
                or eQuestType.CharacterSelect => EventType.Character,
            eQuestType.JoinParty or eQuestType.FriendCount => EventType.Community,
            eQuestType.UseSkill or eQuestType.DamageOver => EventType.Battle,
            eQuestType.UseRaceDmgItem or eQuestType.UseRaceDmgItemType or eQuestType.Ride => EventType.SystemItem,
            eQuestType.Dead => EventType.Dead,
            eQuestType.PlayerKill or eQuestType.ChaoticPlayerKill => EventType.PVP,
            eQuestType.GainExp => EventType.GainExp,
            eQuestType.Trade => EventType.Trade,
            >= eQuestType.CollectionItemWeaponGetComplete and <= eQuestType.CollectionMonsterKillComplete => EventType.Collection,
            _ => null,
        };
    }
}
