using Engine;
using VYRShareLib;

namespace VYRClient;

// Subscriptions: the client counts a quest's progress from the events of the player's character.
public partial class QuestManager
{
    readonly record struct SubscribeInfo(int questID, Action action);

    /// <summary>Calls of <see cref="SubscribeQuest(Quest, bool)"/> that are postponed until the dead character is revived.</summary>
    readonly List<SubscribeInfo> _subscribeQuestInfoList = [];

    CharacterAi? OwnRules => _pcZCCRef.Get() is { } own ? own.GetCharacterAi() : null;
    CharacterAi.QuestEvents? Events => OwnRules?.questEvents;

    /// <summary>Subscribes a quest to the events of the player's character, such as kills.</summary>
    /// <param name="reset">true when subscribing all quests after the character has entered a zone, false for single quests</param>
    public bool SubscribeQuest(Quest quest, bool reset)
    {
        if (OwnRules is not { } own)
            return false;
        // Subscribes the quest later, when the character is revived.
        if (own.IsDead() || _isWaitRestartUI)
        {
            if (!_subscribeQuestInfoList.Exists(info => info.questID == quest.questId))
                _subscribeQuestInfoList.Add(new(quest.questId, () => SubscribeQuest(quest, reset)));
            return false;
        }
        var row = quest.questData;
        var isLevelTooLow = row.GetQuestLevelOffset(own.level) != 0;
        if (!quest.IsRunning() || isLevelTooLow)
            return false;
        own.questEvents?.SubcribeQuest(quest);
        // Listens for an instance quest's completion first, because the QuestEvent call below may complete the quest.
        if (row.questCategory == eQuestCategory.Instance)
            AwaitCompletion(quest);
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Subscribe, reset);
        // Tells the player to go to the NPC if the previous quest needed no NPC.
        if (row.questType == eQuestType.NpcInteraction && GetQuestData(row.prevQuestId) is { questType: not eQuestType.NpcInteraction })
            PopupHudMessageBoxQuestProgress.Show(Localization.Get("UI_GuildBattle_QuestNpcMove"));
        // Updates the markers above the quest's targets.
        TrySetHuntOrCollectQuestCharacter(row, active: !quest.IsCompletedQuest());
        // UnsubscribeQuest removes these two listeners.
        quest.OnRefresh += RefreshQuest;
        quest.OnFailQuest += FailQuest;
        return true;
    }

    public void SubscribeQuest(int questId)
    {
        if (GetQuest(questId) is { } quest && GetSubcribeQuest(questId) != quest)
            SubscribeQuest(quest, reset: false);
    }

    /// <param name="reset">true when unsubscribing all quests because the character leaves its zone, false for single quests</param>
    public void UnsubscribeQuest(Quest quest, bool reset)
    {
        if (OwnRules is not { } own)
            return;
        own.questEvents?.UnsubcribeQuest(quest);
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Unsubscribe, reset);
        // Removes the markers of the quest's targets.
        TrySetHuntOrCollectQuestCharacter(quest.questData, active: false);
        quest.OnRefresh -= RefreshQuest;
        quest.OnFailQuest -= FailQuest;
    }

    public void UnsubscribeQuestAll()
    {
        foreach (var quest in GetSubcribeQuests() ?? [])
            UnsubscribeQuest(quest, reset: true);
    }

    /// <summary>Subscribes all quests after the character has entered a zone, and removes their earlier listeners.</summary>
    public void ResetSubscribeQuest()
    {
        // Drops the postponed subscriptions, because the loop below subscribes all quests again.
        _subscribeQuestInfoList.Clear();
        foreach (var quest in GetQuests())
        {
            // Skips quests that ResetInstanceQuest has just created and subscribed.
            if (GetSubcribeQuest(quest.questId) == quest)
                continue;
            quest.ClearEvent();
            SubscribeQuest(quest, reset: true); // reset is only passed on to the listeners of the Subscribe event
        }
    }

    public void LevelUpQuestScribe(short before, short now)
    {
        foreach (var quest in GetQuests().Where(quest => quest.questData.requireLevel > before && quest.questData.requireLevel <= now))
            SubscribeQuest(quest, reset: false);
    }

    public void OnPCSpawn(bool isRespawn)
    {
        _isWaitRestartUI = false; // the popup for revival is no longer expected
        SendQuestRewardPackets(); // requests the rewards that had to wait while the character was dead
        var waiting = _subscribeQuestInfoList.ToArray();
        _subscribeQuestInfoList.Clear();
        foreach (var info in waiting)
            info.action();
    }

    /// <summary>Cancels a quest's subscription that is postponed because the character is dead.</summary>
    public void RemoveSubscribeQuestInfo(int questId) => _subscribeQuestInfoList.RemoveAll(info => info.questID == questId);

    /// <summary>Presents a new quest in a popup. False if the quest has no popup.</summary>
    public bool SummeryQuestUI(QuestData row)
    {
        if (row is not ({ isShowQuestSummury: true } and IGroupQuestData))
            return false;
        PopupHudQuestNew.CreateUIQuestNew(row);
        return true;
    }

    public Quest[]? GetSubcribeQuests() => Events?.GetSubcribeQuests();
    public Quest? GetSubcribeQuest(int questId) => Events?.GetQuest(questId);

    void RefreshQuest(Quest quest) => EventManager.QuestEvent(quest.questId, eQuestTrigger.Update);
}
