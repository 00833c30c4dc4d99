using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Reactions to completed and failed quests, and the requests for completion and reward.
public partial class QuestManager
{
    public readonly record struct ItemDataCountPair(ItemData itemData, int itemCount);

    const int UntrackedQuestId = 912, MaxRolledBack = 10;

    readonly List<CS_QuestReward> _questRewardPackets = [];
    readonly List<CS_QuestComplete> _questCompletePackets = [];
    bool _isWaitRestartUI;
    /// <summary>Number of calls of <see cref="RemoveFailQuest"/> since the last quest failure.</summary>
    int failQuestDeleteCound;

    /// <summary>Whether a quest has failed because the player died, and the popup for revival is still expected.</summary>
    public bool isWaitRestartUI => _isWaitRestartUI;

    public void ForceQuestComplete(int questId)
    {
        if (GetQuest(questId) is not { } quest)
            return;
        // Skips an instance quest that the client has already completed by itself.
        if (quest.GetQuestCategory() == eQuestCategory.Instance && quest.IsCompletedQuest())
            return;
        AwaitCompletion(quest);
        quest.ForceCompleted();
    }

    /// <summary>Opens a quest's reward popup. False if the quest has no such popup.</summary>
    public bool RewardQuestUI(Quest quest)
    {
        if (quest.questData is not ({ isShowQuestReward: true } and IGroupQuestData))
            return false;
        PopupHudQuestComplete.CreateUIQuestComplete(quest.questData);
        return true;
    }

    /// <summary>Requests a quest's reward. If the character is dead, sends the request after the character has spawned again.</summary>
    public void ReserveQuestReward(int questId)
    {
        _questRewardPackets.Add(new CS_QuestReward { questId = questId });
        if (OwnRules?.IsDead() != true)
            SendQuestRewardPackets();
    }

    public void ReserveQuestComplete(CS_QuestComplete request)
    {
        _questCompletePackets.Add(request);
        SendQuestCompletePackets();
    }

    /// <summary>Sends the postponed quest requests after the player's character has spawned.</summary>
    /// <param name="delayTick">frames until the action that was set with <see cref="ReserveActionAfterQuestTeleport"/> runs</param>
    public void OnZoneMySpawn(int delayTick)
    {
        _isWaitRestartUI = false; // the popup for revival is no longer expected
        SendQuestRewardPackets();
        SendQuestCompletePackets();
        UIManager.Instance.delayActionProcess.AddTickDelayAction(delayTick, ProcessReservedInteractionNearestCharacterID);
    }

    public void OnShowRestartUI() => _isWaitRestartUI = false;

    public void SetFailQuest(int questId, eQuestFailType failType)
    {
        _isWaitRestartUI |= failType == eQuestFailType.Dead;
        if (GetQuest(questId) is not { } quest)
            return;
        quest.SetFailed(failType);
        // Gets the quest at which the quest chain restarts after the failure.
        var restartId = quest.questData.failQuestId;
        // Resets the counter with which RemoveFailQuest limits its recursion.
        failQuestDeleteCound = 0;
        RemoveFailQuest(restartId, failedId: questId);
    }

    /// <summary>Returns a wanted quest's reward for display. The experience includes the bonus for wanted quests.</summary>
    public static void GetQuestReward(QuestData row, out int gold, out int exp, List<ItemDataCountPair>? items)
    {
        GetPlainReward(row, out gold, out exp, items);
        // Integer division: a rate of 150 % adds only 100 %.
        exp += exp * (DataManager.Instance.GetConfigConstatant().zoneQuestExpIncreaseRate / 100);
    }

    /// <summary>Returns the reward to display for a quest, which can be another quest's reward.</summary>
    public static void GetPlainReward(QuestData row, out int gold, out int exp, List<ItemDataCountPair>? items)
    {
        gold = exp = 0;
        var tables = DataManager.Instance;
        if (ZonePlayer.OwnRules is not { } own || tables.GetQuestDataForRewardInfo(row) is not { } shown)
            return;
        foreach (var reward in tables.GetRewardbyType(shown.rewardGroupId, own.characterClass, eRewardType.Item))
        {
            if (tables.GetItemData(reward.rewardId) is not { } item)
                continue;
            if (item.IsExp())
                exp += reward.rewardCount;
            else if (item.IsGold())
                gold += reward.rewardCount;
            else
                items?.Add(new(item, reward.rewardCount));
        }
    }

    void SendQuestRewardPackets() => SendAll(_questRewardPackets);
    void SendQuestCompletePackets() => SendAll(_questCompletePackets);

    static void SendAll<T>(List<T> requests) where T : IPacket
    {
        requests.ForEach(request => NetworkManager.Instance.SendPacket(request));
        requests.Clear();
    }

    /// <summary>Registers <see cref="CompleteQuest"/> for the quest's next completion. It runs after the listeners that are already registered.</summary>
    void AwaitCompletion(Quest quest)
    {
        quest.OnCompleteQuest -= CompleteQuest;
        quest.OnCompleteQuest += CompleteQuest;
    }

    void CompleteQuest(Quest quest)
    {
        quest.OnCompleteQuest -= CompleteQuest;
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Complete);
        switch (quest.GetQuestCategory())
        {
            case eQuestCategory.Epic or eQuestCategory.Event:
                OfferReward(quest);
                QuestCompleteTracking(quest); // reports to the tracking service
                break;
            case eQuestCategory.ZoneGuide:
                ReserveQuestReward(quest.questId);
                break;
            case eQuestCategory.Instance:
                CompleteInstanceQuest(quest);
                break;
        }
        // Removes the markers of the quest's targets.
        TrySetHuntOrCollectQuestCharacter(quest.questData, active: false);
        if (QuestRewardAlarmCategory.Contains(quest.GetQuestCategory()) && quest.questData.HasReward && !quest.IsGetReward())
            AddAlarm(quest, AlarmManager.eAlarmType.QuestReward);
    }

    void OfferReward(Quest quest)
    {
        var isPresented = RewardQuestUI(quest);
        if (!isPresented)
            ReserveQuestReward(quest.questId);
    }

    /// <summary>Sends an analytics event for a completed quest if a quest with another name follows. Skips <see cref="UntrackedQuestId"/>.</summary>
    void QuestCompleteTracking(Quest quest)
    {
        var row = quest.questData;
        var next = row.GetNextQuestIDs() ?? [];
        var leadsToOtherQuest = next.Any(id => GetQuestData(id) is { } step && step.questName != row.questName);
        if (leadsToOtherQuest && row.questId != UntrackedQuestId)
            PlatformManager.Instance.QuestCompleteTracking(Localization.Get(row.questName)!);
    }

    void FailQuest(Quest quest, eQuestFailType failType, StringBuilder? sb) => EventManager.QuestEvent(quest.questId, eQuestTrigger.Fail);

    /// <summary>Removes a quest and the following ones, up to the failed one, which the server removes.</summary>
    void RemoveFailQuest(int questId, int failedId)
    {
        // Limits the recursion, because the quest chain may be circular.
        failQuestDeleteCound++;
        if (failQuestDeleteCound > MaxRolledBack || questId == failedId)
            return;
        RemoveQuest(questId);
        foreach (var next in GetQuestData(questId)?.GetNextQuestIDs() ?? [])
            RemoveFailQuest(next, failedId);
    }
}
