/*
 * Refresh takes a snapshot of the quests, builds one card for each and selects the first. A
 * selected card passes its index to OnQuestSelect, which stores it and lets RefreshQuestInfo fill
 * the detail labels. The buttons act on the same selection, starting or stopping the client's
 * progress count or requesting a reward. Card indexes are positions in missionList, so the cards
 * and the list must be replaced together.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the character's quests, and lets the player claim rewards.</summary>
public class UIZoneQuestWindow : UIVYRBase
{
    const string CardPath = "UI/Quest/UIQuestCard";

    public Grid uiQuestGrid = null!;
    public Label uiAcceptQuestLabel = null!, uiInfoQuestProgress = null!, uiInfoQuestName = null!, uiInfoQuestDesc = null!;
    public Label uiInfoQuestCompleteId1 = null!, uiInfoQuestCompleteType1 = null!, uiInfoQuestCompleteValue1 = null!;

    /// <summary>Quests at the last refresh.</summary>
    Quest[] missionList = [];
    int curMissionIndex;

    /// <summary>
    /// Null for an index outside the list, which covers an empty list too, so the callers check for
    /// null instead of the range.
    /// </summary>
    Quest? Selected => missionList.ElementAtOrDefault(curMissionIndex);

    public override void Refresh()
    {
        // A hidden window keeps its former snapshot and cards, so it needs a call of Refresh once
        // bShow is set.
        if (!bShow)
            return;
        missionList = QuestManager.Instance.GetQuests();
        DeleteAllCard(uiQuestGrid);
        foreach (var (index, quest) in missionList.Index())
        {
            var card = AddChild<UIQuestCard>(uiQuestGrid.Object, UIResources.Load<Template>(CardPath)!)!;
            card.index = index;
            card.missionID = quest.questId;
            card.EventSelect = OnQuestSelect;
            SetLocalizeText(card.uiQuestName, quest.questData.questName);
            SetLocalizeText(card.uiQuestCondition, quest.questData.questDesc);
        }
        // Without quests, the details of the last one stay visible.
        if (missionList.Length > 0)
            OnQuestSelect(index: 0);
        uiQuestGrid.Reposition();
    }

    public void RefreshQuestInfo()
    {
        if (Selected is not { questData: var row } quest)
            return;
        SetLocalizeText(uiInfoQuestName, row.questName);
        SetLocalizeText(uiInfoQuestDesc, row.questDesc);
        var isHunt = row.questType is eQuestType.Hunt or eQuestType.HuntSpecificRace;
        // Shows a hunt's progress even if its objective has no text.
        var hasObjective = row.completeId != 0 && (isHunt || row.completeDesc is not null);
        // Only a plain hunt looks up completeId as a character. A race hunt without completeDesc
        // therefore has a null objective, but still shows its count.
        var prey = row.questType == eQuestType.Hunt ? DataManager.Instance.GetCharacterStatData(row.completeId)?.Base?.name : null;
        var objective = row.completeDesc ?? prey;
        SetLocalizeText(uiInfoQuestCompleteId1, hasObjective ? objective : null);
        SetLocalizeText(uiInfoQuestCompleteType1, hasObjective ? row.GetQuestTypeLocalizeKey(row.questType) : null);
        // A client step counts to 1 whatever its completeValue is. Other quests use the value:
        // with progress 3 and completeValue 10, the label shows "(3/10)".
        var goal = row.IsClientStep ? 1 : row.completeValue;
        uiInfoQuestCompleteValue1.Text = hasObjective ? $"({quest.progressCount}/{goal})" : "";
        var state = GetStateKey(quest);
        SetLocalizeText(uiAcceptQuestLabel, state);
        SetLocalizeText(uiInfoQuestProgress, state);
    }

    public void OnQuestSelect(UIVYRCard card) => OnQuestSelect(card.index);

    public void OnQuestSelect(int index)
    {
        curMissionIndex = index;
        RefreshQuestInfo();
    }

    [PublicAPI]
    public void OnQuestSelectFromMissionId(int missionId)
    {
        // Searches the snapshot of the last refresh. For an id that isn't in it, FindIndex returns
        // -1 and the selection stays.
        var index = Array.FindIndex(missionList, quest => quest.questId == missionId);
        if (index >= 0)
            OnQuestSelect(index);
    }

    [PublicAPI]
    public void OnAcceptButton()
    {
        if (Selected is not { } quest || quest.IsGetReward())
            return;
        if (quest.IsCompletedQuest())
        {
            NetworkManager.Instance.SendPacket(new CS_QuestReward { questId = quest.questId });
        }
        else
        {
            // Starts to count the quest's progress on the client. Sends nothing to the server.
            ZonePlayer.OwnRules?.questEvents?.SubcribeQuest(quest);
            // Must follow the subscription, because GetStateKey looks the quest up in questEvents
            // to choose between the last two states.
            RefreshQuestInfo();
        }
        UIManager.Refresh<WidgetQuestList>();
    }

    [PublicAPI]
    public void OnCancelButton()
    {
        if (Selected is not { } quest)
            return;
        // Stops counting the quest's progress on the client. The player keeps the quest.
        ZonePlayer.OwnRules?.questEvents?.UnsubcribeQuest(quest);
        UIManager.Refresh<WidgetQuestList>();
    }

    [PublicAPI] public void OnCloseButton() => Hide();
    public override void Delete() { }

    static string GetStateKey(Quest quest)
    {
        if (quest.IsGetReward())
            return "UICompletion";
        if (quest.isCompleted == (byte)eQuestCompleteStep.Completing)
            return "UIGetrewards";
        // Idle needs an existing questEvents without this quest. While there is no own character,
        // the quest counts as in progress.
        var isIdle = ZonePlayer.OwnRules?.questEvents is { } events && events.GetQuest(quest.questId) is null;
        return isIdle ? "UIProceed" : "UIQuestInProgress";
    }
}
