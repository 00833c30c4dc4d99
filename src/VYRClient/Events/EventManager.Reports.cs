/*
 * Gives game code static methods to report what has happened. Most of them pass their arguments to
 * the matching listener method of the TriggerManager, which they reach through Reports; if that is
 * null, the report is dropped. PvP wins, NPC interactions and entered areas go to the QuestManager
 * instead, which runs a callback on the quest events of a character's AI.
 */
using Engine;

namespace VYRClient;

// Notifies triggers and quests of game events.
public partial class EventManager
{
    /// <summary>The trigger manager. Null if there is no <see cref="EventManager"/>, such as at the end of the program.</summary>
    static TriggerManager? Reports => Exists(Instance) ? Trigger : null;

    public static void LoadScene(int zoneID, eSceneType sceneType) => Reports?.SceneListener(sceneType, eSceneTriggerType.Load, zoneID);
    /// <summary>Notifies SceneTrigger that the scene is being unloaded. SceneTrigger adds the scene's type and zone.</summary>
    public static void UnloadScene() => Reports?.SceneListener(eSceneType.__MAX__, eSceneTriggerType.Unload, zoneID: 0);
    public static void NPCTalkEnd(int messageId, bool result, int zid, int charid) => Reports?.NPCTalkListener(messageId, result, zid, charid);

    /// <summary>
    /// Reports the player's character only as the player: UnitTrigger raises onCreateUnit for it as
    /// well, so calling both listeners would announce it twice.
    /// </summary>
    public static void UnitCreate(int zid, int chaid, bool isMyPlayer)
    {
        if (isMyPlayer)
            Reports?.UnitCreatePlayerListener(zid, chaid);
        else
            Reports?.UnitCreateListener(zid, chaid);
    }

    /// <summary>
    /// Listeners can't tell a spawn from a creation, as both take the same path.
    /// </summary>
    [PublicAPI] public static void UnitSpawn(int zid, int chaid, bool isMyPlayer) => UnitCreate(zid, chaid, isMyPlayer);

    /// <summary>
    /// Chooses one listener, as UnitCreate does, because UnitTrigger also raises onDeleteUnit when
    /// the player is deleted.
    /// </summary>
    public static void UnitDelete(int zid, int chaid, bool isMyPlayer)
    {
        if (isMyPlayer)
            Reports?.UnitDeletePlayerListener(zid, chaid);
        else
            Reports?.UnitDeleteListener(zid, chaid);
    }

    public static void PCSpawn(bool isRespawn) => Reports?.PCSpawnListener(isRespawn);
    public static void UnitPlayerDungeonEnter(int dungeonType) => Reports?.UnitPlayerDungeonEnterListener(dungeonType);
    public static void UnitPlayerDungeonClear(int dungeonType) => Reports?.UnitPlayerDungeonClearListener(dungeonType);
    public static void UnitPlayerFloorClear(int floor) => Reports?.UnitPlayerFloorClearListener(floor);
    public static void UnitCreateModel(int zid, int chaid, bool isMyPlayer, bool changeModel) => Reports?.UnitCreateModelListener(zid, chaid, isMyPlayer, changeModel);

    /// <summary>
    /// The area id arrives as a byte, so it is 0 to 255 here, and is widened to int for
    /// UnitHuntTriggerDelegate.
    /// </summary>
    public static void UnitHunt(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, byte parentAreaId) =>
        Reports?.UnitHuntListener(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId);

    public static void UnitDead(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, byte parentAreaId, bool isUser, string userGuildName) =>
        Reports?.UnitDeadListener(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId, isUser, userGuildName);

    public static void UnitCommand(PlayerCommand cmd) => Reports?.UnitCommandListener(cmd);
    /// <summary>
    /// Takes the state first, but passes it on last, in the order of UnitAliveTriggerDelegate.
    /// </summary>
    [PublicAPI] public static void UnitAlive(bool alive, int zid, int chaid) => Reports?.UnitAliveListener(zid, chaid, alive);
    public static void QuestEvent(int questId, eQuestTrigger type, bool reset = false) => Reports?.QuestListener(questId, type, reset);
    public static void BuyItemFromShopEvent(int shopGroup, int itemID, long itemCount) => Reports?.BuyItemFromShopEventListener(shopGroup, itemID, itemCount);

    /// <param name="count">the number of items; after enchanting, the enchant level, or -1 if the item was destroyed</param>
    public static void ItemEvent(eItemTrigger type, int itemId, long count) => Reports?.ItemListener(type, itemId, count);

    public static void GraphEvent(GraphOwner owner, string eventName, object? obj) => Reports?.GraphListener(owner, eventName, obj);
    public static void AutoPlayEvent(eAutoPlayType flag) => Reports?.AutoPlayListener(flag);
    [PublicAPI] public static void AssetBunldeEvent(string name, float progress) => Reports?.AssetBundleListener(name, progress);
    public static void StreammingOnOffEvent(bool isOn, bool isFast) => Reports?.StreammingOnOffListener(isOn, isFast);

    /// <summary>
    /// Counts a win as a player kill, and during a manor battle in the current zone also as a manor
    /// kill, so one win can advance both kinds of quest.
    /// </summary>
    public static void PVPWinEvent()
    {
        // A character without quest events is skipped.
        QuestManager.Instance.OnQuestTrigger(static own => own.GetCharacterAi().questEvents?.OnPlayerKill(targetChaoticId: 0));
        if (ManorManager.instance.IsBattleEnterTimeCurrentZone())
            QuestManager.Instance.OnQuestTrigger(static own => own.GetCharacterAi().questEvents?.OnManorScrambleKill());
    }

    /// <summary>
    /// The lambda captures questID, so it can't be static like those above; completeId is handed to
    /// OnQuestTrigger as a separate argument.
    /// </summary>
    public static void NpcInteractionEvent(int completeId, int questID) =>
        QuestManager.Instance.OnQuestTrigger((own, npc) => own.GetCharacterAi().questEvents?.OnNpcInteraction(npc, questID), completeId);

    /// <summary>
    /// Works like NpcInteractionEvent, but reports an area. It doesn't pass through the AreaTrigger
    /// objects of the manager.
    /// </summary>
    public static void TriggerAreaEvent(int completeId, int questID) =>
        QuestManager.Instance.OnQuestTrigger((own, area) => own.GetCharacterAi().questEvents?.OnTriggerArea(area, questID), completeId);
}
