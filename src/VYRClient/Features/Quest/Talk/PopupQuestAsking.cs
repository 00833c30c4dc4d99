using VYRShareLib;

namespace VYRClient;

/// <summary>Offers a quest during a dialogue, with its description and rewards.</summary>
public class PopupQuestAsking : PopUpCommon
{
    PopUpMessageBox.ResultDelegate? resultCallBack;

    /// <param name="callBack">runs with the player's answer; the second argument is null if the game has closed the offer</param>
    public static void CreateAskingUI(QuestData quest, PopUpMessageBox.ResultDelegate? callBack)
    {
        if (CreateUI<PopupQuestAsking>() is not { } popup)
            return;
        popup.SetQuest(quest, callBack);
        popup.Show();
    }

    public void SetQuest(QuestData quest, PopUpMessageBox.ResultDelegate? callBack)
    {
        SetAskingTitle(quest);
        SetAskingStory(quest);
        // Adds two item cards: one for money, experience and points, and one for all other rewards.
        SetAskingItem(quest, baseItem: true);
        SetAskingItem(quest, baseItem: false);
        resultCallBack = callBack;
        question.Ask(() => callBack?.Invoke(PopUpMessageBox.ePopupResult.Cancel, obj: null));
    }

    public override void OnAccept() => Answer(PopUpMessageBox.ePopupResult.Ok);
    public override void OnClose() => Answer(PopUpMessageBox.ePopupResult.Cancel);
    public override void OnCancel() => OnClose();

    void SetAskingTitle(QuestData quest)
    {
        SetTitle(quest.questName!, localize: true);
        SetCancelButton("UIsystemMsgRefusal", localize: true);
        SetAcceptButton("UIsystemMsgAccept", localize: true);
    }

    void SetAskingStory(QuestData quest)
    {
        if (AddCard<CommonImageTextCard>() is { } card)
            card.SetCardText(quest.questDesc!, localize: true);
    }

    /// <param name="baseItem">true for money, experience and points, false for all other rewards</param>
    void SetAskingItem(QuestData quest, bool baseItem)
    {
        var tables = DataManager.Instance;
        // Gets the quest whose reward is shown. notifyRewardInfo is its id.
        if (tables.GetQuestData(quest.notifyRewardInfo) is not { HasReward: true } paying || ZonePlayer.OwnRules is not { } own)
            return;
        if (AddCard<CommonItemCard>() is not { } card)
            return;
        card.SetTitle(baseItem);
        // Passes __Consume_MAX__, which equals __Money__ and stands for money, experience and points.
        card.SetItem(tables.GetRewardbyType(paying.rewardGroupId, out var counts, own.characterClass, eItemType.__Consume_MAX__, baseItem)!, counts);
    }

    void Answer(PopUpMessageBox.ePopupResult result)
    {
        var hasAskedAgain = question.Answer(() => resultCallBack?.Invoke(result, this));
        if (!hasAskedAgain)
            UIManager.Instance.DeleteUI(ID);
    }
}
