/*
 * InitQuestTrigger connects the game's unit, item and scene triggers to the handlers below, which
 * pass each event on to Events and, for hunts and received items, also to Collections. A scene
 * load stores the zone id, then the creation of the player's character sets _pcZCCRef, resets the
 * quests and reports the zone. Deleting the character removes the watchers and clears the
 * reference. Events that arrive while there is no receiver are dropped, not queued.
 */
using VYRShareLib;

namespace VYRClient;

// Passes game events on to the quests and collections of the player's character.
public partial class QuestManager
{
    /// <summary>
    /// Kept from the scene load for OnCreatePlayer, whose trigger doesn't carry a zone id.
    /// </summary>
    int currentZoneId;

    CharacterAi.CollectionEvents? Collections => OwnRules?.collectionEvents;

    public void OnShardEnchant(bool isSuccess, eShardType shardType, int enchantNum) => Events?.OnShardEnchant(shardType, enchantNum, isSuccess);

    public void OnTimeLimitZoneProcessTime(int timeGroupId, float processTime, bool isCompleted) =>
        Events?.OnTimeLimitZoneProcessTime(timeGroupId, processTime, isCompleted);

    [PublicAPI] public void OnPlayerManorBattleSuccess() => Events?.OnManorBattle(isWin: true);

    /// <summary>
    /// Runs the action at once with the player's character, or not at all if the reference is
    /// empty. The overloads wrap their values in a closure and end up here.
    /// </summary>
    public void OnQuestTrigger(Action<ZoneCharacterControl>? action)
    {
        if (_pcZCCRef.Get() is { } own)
            action?.Invoke(own);
    }

    public void OnQuestTrigger(Action<ZoneCharacterControl, int>? action, int value) => OnQuestTrigger(own => action?.Invoke(own, value));

    [PublicAPI] public void OnQuestTrigger(Action<ZoneCharacterControl, int, int>? action, int first, int second) => OnQuestTrigger(own => action?.Invoke(own, first, second));

    /// <summary>
    /// Call it once: nothing here unsubscribes, so a second call would register the handlers again
    /// and one hunt would count twice.
    /// </summary>
    void InitQuestTrigger()
    {
        var units = EventManager.Trigger.GetUnitTrigger();
        var items = EventManager.Trigger.GetItemTrigger();
        EventManager.Trigger.GetSceneTrigger().onScene += OnSceneChange;
        units.onCreatePlayer += OnCreatePlayer;
        units.onPlayerDungeonEnter += OnDungeonEnter;
        units.onPlayerDungeonClear += OnDungeonClear;
        units.onPlayerFloorClear += OnFloorClear;
        units.onDeletePlayer += OnDeletePlayer;
        units.onCreateUnit += OnCreateUnit;
        units.onHuntEnemy += OnHunt;
        units.onDeadEnemy += OnDead;
        items.onGet += OnGetItem;
        items.onBuyItemFromShop += OnBuyItemFromShop;
        items.onEnchant += OnEnchantItem;
        items.onUse += OnUseItem;
        units.onPCSpawn += OnPCSpawn;
        units.onPlayerFlightTalk += static talkId => PopUpMessageNPC.Show(talkId);
    }

    void OnSceneChange(eSceneType sceneType, eSceneTriggerType type, int zoneId)
    {
        if (type != eSceneTriggerType.Load)
            return;
        currentZoneId = zoneId;
        curAreaIds.Clear();
    }

    void OnCreatePlayer(int zid, int charId)
    {
        _pcZCCRef.Set(ZoneManager.Instance.FindCharacterByZid(zid));
        ResetInstanceQuest();
        ResetSubscribeQuest();
        // Comes after the resets, so that the zone entry reaches the watchers that are in place
        // afterwards.
        Events?.OnZoneEnter(currentZoneId);
        // Moving from one zone to another also creates the character anew, but doesn't count as
        // selecting it.
        if (SceneLoader.Instance.mPrevSceneType != eSceneType.Zone)
            Events?.OnCharacterSelect();
        WidgetHudQuest.ShowUI();
    }

    void OnDeletePlayer(int zid, int charId)
    {
        if (!_keepsInstanceQuests)
            RemoveInstanceQuest();
        UnsubscribeQuestAll();
        // Removes the watchers that UnsubscribeQuestAll leaves if the character is already destroyed.
        RemoveAllQuestEvent();
        // Loops over a copy, because removing entries from a list during its enumeration throws an
        // exception.
        foreach (var watcher in _instantBehaviourQuestEventList.ToArray())
            RemoveInstantQuestEvent(watcher);
        _pcZCCRef.Reset();
    }

    void OnDungeonEnter(int dungeonType) => Events?.OnDungeonEnter(dungeonType);
    void OnDungeonClear(int dungeonType) => Events?.OnDungeonClear(dungeonType);
    void OnFloorClear(int floor) => Events?.OnFloorClear(floor);
    void OnBuyItemFromShop(int shopGroup, int itemId, long count) => Events?.OnShopItemBuy(shopGroup, itemId, count);

    void OnHunt(int zid, int charId, int attacker, int race, int value, int level, int mobGrade, int parentAreaId)
    {
        // Counts only the player's own kills. Without an own character, the left side is null,
        // which differs from any attacker, so the method returns.
        if (OwnRules?.zId != attacker)
            return;
        Events?.OnHuntEvent(charId, race, value, level, mobGrade, parentAreaId);
        Collections?.OnHuntEvent(charId, race, value, level, mobGrade, parentAreaId);
    }

    /// <summary>
    /// Unlike OnHunt, passes on deaths whoever the attacker is.
    /// </summary>
    void OnDead(int zid, int charId, int attacker, int race, int value, int level, int mobGrade, int parentAreaId, bool isUser, string userGuildName) =>
        Events?.OnDeadEvent(charId, value);

    void OnGetItem(int itemId, long count)
    {
        if (DataManager.Instance.GetItemData(itemId) is not { } row)
            return;
        // Gold is reported only as an amount and reaches neither the item events nor the
        // collections.
        if (row.IsGold())
        {
            Events?.OnGainGold(count);
            return;
        }
        Events?.OnItemGetEvent(itemId, (int)row.itemType, count);
        Collections?.OnItemGetEvent(itemId, (int)row.itemType, count);
    }

    /// <summary>Counts one use for the quests, even of several items, like the server. For gold, also counts the amount.</summary>
    void OnUseItem(int itemId, long count)
    {
        if (DataManager.Instance.GetItemData(itemId) is not { } row)
            return;
        // Using 5 potions counts as 1 use. Spending 500 gold counts as 1 use of the gold item,
        // plus 500 for OnUseGold.
        Events?.OnUseItem(row.itemId, (int)row.itemType, count: 1);
        if (itemId == DataManager.Instance.GetConfigConstatant().goldItemId)
            Events?.OnUseGold(count);
    }

    /// <summary>Counts an enchantment for the quests. If it succeeded, the collections count the item as newly received.</summary>
    void OnEnchantItem(bool isSuccess, int itemId, int enchantNum)
    {
        // Failed attempts reach the quests too, with isSuccess false.
        Events?.OnItemEnchant(enchantNum, isSuccess);
        if (isSuccess && DataManager.Instance.GetItemData(itemId) is { } row)
            Collections?.OnItemGetEvent(itemId, (int)row.itemType, count: 1);
    }
}
