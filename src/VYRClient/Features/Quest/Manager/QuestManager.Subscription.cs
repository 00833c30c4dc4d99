using Engine;
using VYRShareLib;

namespace VYRClient;

// A quest moves only while it is subscribed to the events of the player's character.
public partial class QuestManager
{
    readonly record struct SubscribeInfo(int questID, Action action);

    /// <summary>Put off while the character is dead, until it spawns again.</summary>
    readonly List<SubscribeInfo> _subscribeQuestInfoList = [];

    CharacterAi? OwnRules => _pcZCCRef.Get() is { } own ? own.GetCharacterAi() : null;
    CharacterAi.QuestEvents? Events => OwnRules?.questEvents;

    /// <param name="reset">all quests are subscribed, for a character that has just been made</param>
    public bool SubscribeQuest(Quest quest, bool reset)
    {
        if (OwnRules is not { } own)
            return false;
        if (own.IsDead() || _isWaitRestartUI)
        {
            if (!_subscribeQuestInfoList.Exists(info => info.questID == quest.questId))
                _subscribeQuestInfoList.Add(new(quest.questId, () => SubscribeQuest(quest, reset)));
            return false;
        }
        var row = quest.questData;
        if (!quest.IsRunning() || row.GetQuestLevelOffset(own.level) != 0)
            return false;
        own.questEvents?.SubcribeQuest(quest);
        // No server confirms the step of an instance, and a watcher may finish it as soon as it hears of the subscription.
        if (row.questCategory == eQuestCategory.Instance)
            AwaitCompletion(quest);
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Subscribe, reset);
        if (row.questType == eQuestType.NpcInteraction && GetQuestData(row.prevQuestId) is { questType: not eQuestType.NpcInteraction })
            PopupHudMessageBoxQuestProgress.Show(Localization.Get("UI_GuildBattle_QuestNpcMove"));
        TrySetHuntOrCollectQuestCharacter(row, !quest.IsCompletedQuest());
        quest.OnRefresh += RefreshQuest;
        quest.OnFailQuest += FailQuest;
        return true;
    }

    public void SubscribeQuest(int questId)
    {
        if (GetQuest(questId) is { } quest && GetSubcribeQuest(questId) != quest)
            SubscribeQuest(quest, false);
    }

    public void UnsubscribeQuest(Quest quest, bool reset)
    {
        if (OwnRules is not { } own)
            return;
        own.questEvents?.UnsubcribeQuest(quest);
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Unsubscribe, reset);
        TrySetHuntOrCollectQuestCharacter(quest.questData, false);
        quest.OnRefresh -= RefreshQuest;
        quest.OnFailQuest -= FailQuest;
    }

    public void UnsubscribeQuestAll()
    {
        foreach (var quest in GetSubcribeQuests() ?? [])
            UnsubscribeQuest(quest, true);
    }

    public void ResetSubscribeQuest()
    {
        // What was put off for the character before this one would be subscribed twice.
        _subscribeQuestInfoList.Clear();
        foreach (var quest in GetQuests())
        {
            // The first steps of an instance have just been made for this character, and are subscribed already.
            if (GetSubcribeQuest(quest.questId) == quest)
                continue;
            quest.ClearEvent();
            SubscribeQuest(quest, true);
        }
    }

    public void LevelUpQuestScribe(short before, short now)
    {
        foreach (var quest in GetQuests().Where(quest => quest.questData.requireLevel > before && quest.questData.requireLevel <= now))
            SubscribeQuest(quest, false);
    }

    public void OnPCSpawn(bool isRespawn)
    {
        _isWaitRestartUI = false;
        SendQuestRewardPackets();
        var waiting = _subscribeQuestInfoList.ToArray();
        _subscribeQuestInfoList.Clear();
        foreach (var info in waiting)
            info.action();
    }

    public void RemoveSubscribeQuestInfo(int questId) => _subscribeQuestInfoList.RemoveAll(info => info.questID == questId);

    /// <summary>Presents a new quest of the story or the awakening, if its row asks for that.</summary>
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
