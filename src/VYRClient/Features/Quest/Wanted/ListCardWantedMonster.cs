/*
 * Shows a wanted quest as a poster with its prey, area, reward and a button to accept the quest or
 * claim its reward. SetQuest fills the poster and derives the state from the player's level and
 * running zone quest, and SetState turns that state into visible elements. OnUIEvent later reads
 * the stored state to decide what a click means. The cards are pooled: after SetQuest, the owner
 * also sets the character id and the callbacks, and PushPool clears the quest and the callbacks
 * again.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A poster on a notice board that offers a wanted quest.</summary>
public class ListCardWantedMonster : UICard
{
    public enum State { None, QuestProceeding, PossibleReceiveQuest, PossibleReceiveReward, OtherQuestProcessing, LimitedQuestLevel }

    public const string BtnUniversalBtnUIEventKey = "btn_universal";
    /// <summary>
    /// Highest step that uses the normal step label. ListCardQuestWantedSub relies on the same
    /// limit, so a change here affects the journal too.
    /// </summary>
    public const int LastNormalStep = 9;
    const string StaticLabelProceedingUIEventKey = "staticLabel_proceeding", BtnUniversalDisableBtnUIEventKey = "btn_universal_disable";
    const string LabelUniversalBtnUIEventKey = "label_universalBtn", LabelUniversalDisableBtnUIEventKey = "label_universalBtn_disable";

    QuestRewardSlot? _reward;
    ZoneQuestData? _questData;
    State _state;
    /// <summary>
    /// Sent with an accepted quest. SetQuest does not set it, so SetOwnerCharZID must be called
    /// before the player can accept.
    /// </summary>
    int _ownerCharZID;

    /// <summary>Run when the player accepts the quest or claims its reward, before the server replies.</summary>
    public Action? onReceiveQuest, onReceiveReward;

    public void SetOwnerCharZID(int zId) => _ownerCharZID = zId;

    public void SetQuest(ZoneQuestData row)
    {
        _questData = row;
        ShowPrey(row);
        SetTargetFace(row.texture);
        SetLabel("label_targetBattleInfo", row.questName, localize: true);
        var area = row.areaData is { } place ? DataManager.Instance.loaderZoneSetting.GetAreaSettingData(place.zoneId, place.areaId) : null;
        SetLabel("label_targetArea", Localization.Get(area?.areaNameKey) ?? "");
        // Adds group separators, so 1500 becomes 1,500 in an English culture. A count of 0 gives
        // an empty text.
        SetLabel("label_targetCount", $"{row.completeValue:#,#}");
        _reward!.ShowWanted(row, "label_reward_gold", "label_reward_exp");
        SetStep(row.step);
        SetState(StateOf(row), row.requireLevel);
    }

    void ShowPrey(ZoneQuestData row)
    {
        string? name = null;
        var level = 0;
        // For Hunt, completeId is a monster whose data gives the name and level. For
        // HuntSpecificRace, the row itself holds the name, and the quest's required level is shown
        // as the level. Other quest types, or a monster without data, end with an empty name and
        // LV.0.
        if (row.questType == eQuestType.Hunt)
        {
            var monster = DataManager.Instance.GetCharacterStatData(row.completeId);
            name = monster?.Base?.name;
            level = monster?.Npc?.level ?? 0;
        }
        else if (row.questType == eQuestType.HuntSpecificRace)
        {
            name = row.questTypeStringValue;
            level = row.requireLevel;
        }
        SetLabel("label_targetName", name is null ? "" : Localization.Get(name));
        SetLabel("label_targetLevel", $"LV.{level}");
    }

    public void SetState(State state, int requireLevel)
    {
        // Kept for OnUIEvent, because accepting and claiming share one button.
        _state = state;
        SetVisible(StaticLabelProceedingUIEventKey, state == State.QuestProceeding);
        // At most one of these three elements is visible. QuestProceeding shows a label without a
        // button, and None shows nothing.
        SetVisible(BtnUniversalBtnUIEventKey, state is State.PossibleReceiveQuest or State.PossibleReceiveReward);
        SetVisible(BtnUniversalDisableBtnUIEventKey, state is State.OtherQuestProcessing or State.LimitedQuestLevel);
        SetLabelUniversal(ButtonText(state, requireLevel));
    }

    /// <summary>
    /// The text goes to both the enabled and the disabled button. With OtherQuestProcessing, the
    /// disabled one therefore shows the same text as a quest that can be accepted.
    /// </summary>
    static string? ButtonText(State state, int requireLevel)
    {
        if (state == State.LimitedQuestLevel)
            return $"Lv.{requireLevel} {Localization.Get("UI_GuildBattle_Limit")}";
        return Localization.Get(state == State.PossibleReceiveReward ? "UI_GuildBattle_Get_compensation" : "UI_GuildBattle_OkQuest");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // PushPool clears _questData, so a card in the pool ignores clicks.
        if (type != UIEventType.Click || key != BtnUniversalBtnUIEventKey || _questData is not { questId: var questId })
            return;
        // Claiming a reward asks no question, unlike accepting a quest below.
        if (_state == State.PossibleReceiveReward)
        {
            QuestManager.Instance.ReserveQuestReward(questId);
            onReceiveReward?.Invoke();
            return;
        }
        // Copies the fields, because they may change before the player answers the question below.
        var boardZId = _ownerCharZID;
        var onSent = onReceiveQuest;
        PopUpMessageBox.Show("", Localization.Get("UI_GuildBattle_Tracking"), PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
        {
            if (result != PopUpMessageBox.ePopupResult.Ok)
                return;
            ZoneUtil.SendQuestAdd(questId, boardZId);
            onSent?.Invoke();
        });
    }

    public override void PushPool()
    {
        base.PushPool();
        RevertDepths();
        // Drops the quest and the callbacks, so that a reused card does not act for the notice
        // board that showed it before.
        _questData = null;
        onReceiveQuest = null;
        onReceiveReward = null;
    }

    protected override void OnInit() => _reward ??= new(this, "itemcard_base");

    void SetTargetFace(string? path)
    {
        // Without a path no texture is set, so the element is hidden. Otherwise, a reused card
        // could show the face of its previous quest.
        SetVisible("texture_targetFace", !string.IsNullOrEmpty(path));
        if (!string.IsNullOrEmpty(path))
            SetTexture("texture_targetFace", path);
    }

    void SetStep(int step)
    {
        SetLabel("label_step_normal", $"{step}");
        SetLabel("label_step_difficult", $"{step}");
        SetVisible("label_step_normal", step <= LastNormalStep);
        SetVisible("label_step_difficult", step > LastNormalStep);
    }

    void SetLabelUniversal(string? text)
    {
        SetLabel(LabelUniversalBtnUIEventKey, text);
        SetLabel(LabelUniversalDisableBtnUIEventKey, text);
    }

    static State StateOf(ZoneQuestData row)
    {
        // The level comes first: a level 25 player sees LimitedQuestLevel on a quest that requires
        // level 30, whatever quest is running. The checks after it can assume a sufficient level,
        // and the last one that the running quest is this one.
        if (ZonePlayer.Instance.PCLevel < row.requireLevel)
            return State.LimitedQuestLevel;
        if (QuestManager.Instance.FindProgressingOrRewardStepZoneQuest() is not { } running)
            return State.PossibleReceiveQuest;
        if (running.questId != row.questId)
            return State.OtherQuestProcessing;
        return running.IsCompletedQuest() ? State.PossibleReceiveReward : State.QuestProceeding;
    }
}
