/*
 * Shows a wanted quest with its step, description and reward, and an action that depends on the
 * player's level and running zone quest. SetFrom stores the row and fills the labels, then
 * UpdateActionState chooses one of three states and SetActionState shows the elements that belong
 * to it. UpdateActionState can run again by itself when quests change. A click on the cancel or
 * move element opens a question first, and the answer triggers the request.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A wanted quest in the journal.</summary>
public class ListCardQuestWantedSub : UICard
{
    public enum ActionState { PossibleProgress, Cancelable, Moveable }

    const string LabelQuestTitleUIEventKey = "label_quest_title", LabelQuestTitleCancelableUIEventKey = "label_quest_title_cancelable";
    const string StaticLabelActionBtnCancelUIEventKey = "staticLabel_actionBtn_cancel", StaticLabelActionBtnProgressUIEventKey = "staticLabel_actionBtn_progress";
    const string StaticLabelActionBtnMoveableUIEventKey = "staticLabel_actionBtn_moveable";

    QuestRewardSlot? _reward;
    /// <summary>
    /// Colour of the progress label before SetActionState turns it red, kept so that it can be
    /// restored once the level is high enough.
    /// </summary>
    Color? _originalColorOfProgressLabel;
    ZoneQuestData? _row;

    public void SetFrom(ZoneQuestData zoneQuestData)
    {
        _row = zoneQuestData;
        SetStep(zoneQuestData.step);
        SetQuestDesc(Localization.Get(zoneQuestData.questDesc));
        _reward!.ShowWanted(zoneQuestData, "label_gold", "label_exp");
        UpdateActionState();
    }

    public void UpdateActionState()
    {
        // Before SetFrom there is no quest to judge, and the level check below needs the player.
        // The elements then keep their previous state.
        if (_row is null || !ZonePlayer.IsInstall)
            return;
        var hasLevel = ZonePlayer.Instance.PCLevel >= _row.requireLevel;
        var running = QuestManager.Instance.FindProgressingOrRewardStepZoneQuest();
        // Without a running quest the left side is null, so the result is false.
        var isOwn = running?.questId == _row.questId;
        // Shows no button by default, only whether the player's level is high enough.
        var state = ActionState.PossibleProgress;
        // For example, a level 30 player looks at a quest that requires level 25. With no running
        // quest it is Moveable, and with another one running it stays PossibleProgress. If this
        // quest is running, it is Cancelable until its condition is met, and then Moveable, so
        // that the player can return to the notice board.
        if (isOwn && !running!.IsCompleteCondition())
            state = ActionState.Cancelable;
        else if (hasLevel && (running is null || isOwn))
            state = ActionState.Moveable;
        SetActionState(state, hasLevel);
    }

    public override void Refresh() => UpdateActionState();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || _row is null)
            return;
        if (key == StaticLabelActionBtnCancelUIEventKey)
            AskToGiveUp(_row.questId);
        else if (key == StaticLabelActionBtnMoveableUIEventKey)
            AskToTeleport(_row);
    }

    protected override void OnInit()
    {
        // Keeps the first colour if this runs again, because the label may be red by then.
        _originalColorOfProgressLabel ??= GetUIEventObjectMust<Label>(StaticLabelActionBtnProgressUIEventKey).Color;
        _reward ??= new(this, "item_card");
    }

    void SetStep(int step)
    {
        // Both labels get the text, and one of them is visible: step 9 shows label_step_under,
        // step 10 shows label_step_over.
        var text = Localization.Format("UI_GuildBattle_Stage", step);
        SetLabel("label_step_under", text);
        SetLabel("label_step_over", text);
        SetVisible("label_step_under", step <= ListCardWantedMonster.LastNormalStep);
        SetVisible("label_step_over", step > ListCardWantedMonster.LastNormalStep);
    }

    void SetQuestDesc(string? questDesc)
    {
        // The title has a second label for the Cancelable state. Both get the text here, so a
        // change of state just switches their visibility.
        SetLabel(LabelQuestTitleUIEventKey, questDesc);
        SetLabel(LabelQuestTitleCancelableUIEventKey, questDesc);
    }

    void SetActionState(ActionState actionState, bool hasLevel)
    {
        SetVisible(LabelQuestTitleUIEventKey, actionState != ActionState.Cancelable);
        SetVisible(LabelQuestTitleCancelableUIEventKey, actionState == ActionState.Cancelable);
        SetVisible(StaticLabelActionBtnProgressUIEventKey, actionState == ActionState.PossibleProgress);
        SetVisible(StaticLabelActionBtnCancelUIEventKey, actionState == ActionState.Cancelable);
        SetVisible(StaticLabelActionBtnMoveableUIEventKey, actionState == ActionState.Moveable);
        // PossibleProgress covers two cases, which this text and colour tell apart: red for a
        // level that is too low, the original colour if another quest is in the way.
        SetLabelColor(StaticLabelActionBtnProgressUIEventKey, text: hasLevel ? "UI_Quest_Wanted_Possible" : "UI_Quest_Wanted_Impossible",
            hasLevel ? _originalColorOfProgressLabel!.Value : new Color(1, 0, 0), localize: true);
    }

    static void AskToGiveUp(int questId) => ConfirmDialog.Ask("", Localization.Get("UI_Quest_Wanted_Abandonment"), () => ZoneUtil.SendQuestGiveUp(questId));

    /// <summary>Offers a teleport to the quest's notice board, not to the monsters.</summary>
    static void AskToTeleport(ZoneQuestData row)
    {
        // If the notice board has no guide quest or no area, the price and the zone id fall back
        // to 0.
        var area = DataManager.Instance.loaderQuest.GetZoneGuideQuest(row.completeNpc)?.areaData;
        var price = area?.cost ?? 0;
        var destination = $"{DungeonUtil.NameOf(row.completeNpc)}, {Localization.Get(ZoneUtil.GetZoneNameKey(area?.zoneId ?? 0))}";
        // Asks the player to confirm the teleport. The format "#,#" hides a price of 0.
        PopUpPrice.ShowOne(Localization.Get("UI_Popup_DungeonTeleportConfirm_Title")!, $"{Localization.Get("UI_Popup_DungeonTeleportConfirm_Text")}\n{destination}",
            PopUpPrice.ePriceType.Gold, OnAnswer, $"{price:#,#}");

        void OnAnswer(PopUpPrice.ePopupResult result)
        {
            var isConfirmed = result == PopUpPrice.ePopupResult.One;
            if (!isConfirmed)
                return;
            // Passes on the same price that the question showed to the player.
            QuestManager.Instance.TryQuestTeleport(row.questId, price);
            UIManager.Hide<WindowQuest>();
        }
    }
}
