/*
 * Connects the code that reports game events with the triggers that pass them on. A caller uses
 * one of the methods, which runs the event's handlers on the caller's thread before it returns.
 * Triggers such as ItemTrigger subscribe in StartTrigger, unsubscribe in StopTrigger, and raise
 * their own events in between. The methods are needed because C# lets only the declaring class
 * raise an event. Nothing is stored or queued, so an event without subscribers is lost, and an
 * exception in one handler skips the handlers after it.
 */
using Engine;

namespace VYRClient;

// Declares and raises a C# event for each kind of game event, such as a death.
public partial class TriggerManager
{
    /// <summary>
    /// Handlers should use the scene type and zone only for a load. SceneTrigger keeps those of the
    /// last load and reports them for an unload.
    /// </summary>
    public event SceneTrigger.SceneDelegate? onSceneListener;
    public event NPCTalkTrigger.NPCTalkDelegate? onNPCTalkListener;
    public event UnitTrigger.UnitCreateTriggerDelegate? onUnitCreatePlayerListener;
    public event UnitTrigger.PCSpawnTriggerDelegate? onPCSpawnListener;
    public event UnitTrigger.UnitPlayerDungeonEnter? onUnitPlayerDungeonEnterListener;
    public event UnitTrigger.UnitPlayerDungeonClear? onUnitPlayerDungeonClearListener;
    public event UnitTrigger.UnitPlayerFloorClear? onUnitPlayerFloorClearListener;
    /// <summary>
    /// Shares its delegate type with the events for creation, so the compiler accepts a handler on
    /// the wrong one. Only the event's name tells removal from creation.
    /// </summary>
    public event UnitTrigger.UnitCreateTriggerDelegate? onUnitDeletePlayerListener;
    public event UnitTrigger.UnitCreateTriggerDelegate? onUnitCreateListener;
    public event UnitTrigger.UnitCreateTriggerDelegate? onUnitDeleteListener;
    public event UnitTrigger.UnitCreateModelTriggerDelegate? onUnitCreateModelListener;
    public event UnitTrigger.UnitHuntTriggerDelegate? onUnitHuntListener;
    public event UnitTrigger.UnitDeadTriggerDelegate? onUnitDeadListener;
    public event UnitTrigger.UnitCommandDelegate? onUnitCommandListener;
    public event UnitTrigger.UnitAliveTriggerDelegate? onUnitAliveListener;
    public event QuestTrigger.QuestDelegate? onQuestListener;
    public event ItemTrigger.BuyItemFromShopDelegate? onBuyItemFromShopListener;
    /// <summary>
    /// For the enchant types, count is not an amount: ItemTrigger reads it as the enchant number.
    /// </summary>
    public event ItemTrigger.ItemListener? onItemListener;
    public event GraphTrigger.GraphDelegate? onGraphListener;
    public event UiTrigger.UIEventObjEventDelegate? onUIEventObjListener;
    public event AutoPlayTrigger.AutoPlayDelegate? onAutoPlayListener;
    public event StreamingTrigger.StreamingOnOffDelegate? onStreamingOnOffListener;
    public event SystemTrigger.AssetBundleDelegate? onAssetBundleListener;
    public event FlushMemoryTrigger.FlushMemoryDelegate? onFlushMemoryListener;

    // Each of these methods raises the event of its name.
    public void SceneListener(eSceneType sceneType, eSceneTriggerType type, int zoneID) => onSceneListener?.Invoke(sceneType, type, zoneID);
    public void NPCTalkListener(int messageId, bool result, int zid, int charid) => onNPCTalkListener?.Invoke(messageId, result, zid, charid);
    public void UnitCreatePlayerListener(int zid, int chaid) => onUnitCreatePlayerListener?.Invoke(zid, chaid);
    public void PCSpawnListener(bool isRespawn) => onPCSpawnListener?.Invoke(isRespawn);
    public void UnitPlayerDungeonEnterListener(int dungeonType) => onUnitPlayerDungeonEnterListener?.Invoke(dungeonType);
    public void UnitPlayerDungeonClearListener(int dungeonClearType) => onUnitPlayerDungeonClearListener?.Invoke(dungeonClearType);
    public void UnitPlayerFloorClearListener(int floor) => onUnitPlayerFloorClearListener?.Invoke(floor);
    public void UnitDeletePlayerListener(int zid, int chaid) => onUnitDeletePlayerListener?.Invoke(zid, chaid);
    public void UnitCreateListener(int zid, int chaid) => onUnitCreateListener?.Invoke(zid, chaid);
    public void UnitDeleteListener(int zid, int chaid) => onUnitDeleteListener?.Invoke(zid, chaid);
    public void UnitCreateModelListener(int zid, int chaid, bool myPlayer, bool changeModel) =>
        onUnitCreateModelListener?.Invoke(zid, chaid, myPlayer, changeModel);
    /// <summary>
    /// Passes seven int values in a row, so a swapped pair still compiles. Their order must match
    /// UnitHuntTriggerDelegate.
    /// </summary>
    public void UnitHuntListener(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, byte parentAreaId) =>
        onUnitHuntListener?.Invoke(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId);
    /// <summary>
    /// Takes the values of UnitHuntListener plus isUser and userGuildName, but raises only
    /// onUnitDeadListener. A hunt must be reported by a call of its own.
    /// </summary>
    public void UnitDeadListener(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, byte parentAreaId, bool isUser, string userGuildName) =>
        onUnitDeadListener?.Invoke(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId, isUser, userGuildName);
    public void UnitCommandListener(PlayerCommand cmd) => onUnitCommandListener?.Invoke(cmd);
    [PublicAPI] public void UnitAliveListener(int zid, int chaid, bool alive) => onUnitAliveListener?.Invoke(zid, chaid, alive);
    public void QuestListener(int questId, eQuestTrigger type, bool reset) => onQuestListener?.Invoke(questId, type, reset);
    /// <summary>
    /// Does not raise onItemListener, so a purchase reaches ItemTrigger.onGet only if ItemListener
    /// is also called with the type Get.
    /// </summary>
    public void BuyItemFromShopEventListener(int shopGroup, int itemID, long itemCount) =>
        onBuyItemFromShopListener?.Invoke(shopGroup, itemID, itemCount);
    public void ItemListener(eItemTrigger type, int itemId, long count) => onItemListener?.Invoke(type, itemId, count);
    public void GraphListener(GraphOwner owner, string eventName, object? obj) => onGraphListener?.Invoke(owner, eventName, obj);
    /// <summary>
    /// The type of arg is not fixed here and it may be null, so a handler must check it before a
    /// cast.
    /// </summary>
    public void UiEventObjListener(string uiName, int uid, string uiEventObjKey, UiTrigger.UIEventObjEventID eventID, object? arg) =>
        onUIEventObjListener?.Invoke(uiName, uid, uiEventObjKey, eventID, arg);
    public void AutoPlayListener(eAutoPlayType flag) => onAutoPlayListener?.Invoke(flag);
    /// <summary>
    /// Raises onStreamingOnOffListener, although the method's name has a double m: a text search
    /// for one spelling misses the other.
    /// </summary>
    public void StreammingOnOffListener(bool isOn, bool isFast) => onStreamingOnOffListener?.Invoke(isOn, isFast);
    [PublicAPI] public void AssetBundleListener(string name, float progress) => onAssetBundleListener?.Invoke(name, progress);
    [PublicAPI] public void FlushMemoryListener(bool enable) => onFlushMemoryListener?.Invoke(enable);
}
