using System.Collections;
using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A tracked quest, with its goal, progress and distance.</summary>
public class CardHudQuest : UICard
{
    const string TouchHereKey = "spr_touchhere", DistanceKey = "lbl_distance";
    const float DistanceSeconds = 0.25f, HintSeconds = 5, NearTapSeconds = 1, Elsewhere = -1;

    static readonly Color OtherZoneColor = new(1, 0.4f, 0.35f), TeleportColor = new(1, 0.86f, 0.38f);

    WidgetHudQuest rootUI = null!;
    Color defaultColorDistanceLabel = Color.White;
    /// <summary>Whether the card shows that the character walks to the quest's target.</summary>
    bool autoActive;
    /// <summary>The <see cref="targetDistance"/> at the last update of the label. <see cref="float.MinValue"/> forces the next update.</summary>
    float labelQuestDistance;
    /// <summary>Time of the last tap that was not ignored while the quest's target was near.</summary>
    float timeOnSelectQuestCardInnerTeleportDistance;
    float touchHereEffectStartTime;

    public Quest? curQuest { get; private set; }
    public bool IsAutoActive => autoActive;
    public bool isInQuestTeleportPossible { get; private set; }
    /// <summary>Horizontal distance to the target in metres; -1 if it is in another zone.</summary>
    public float targetDistance { get; private set; }
    public bool IsTouchHereEffectPlaying => GetVisible(TouchHereKey);

    public void SetFrom(WidgetHudQuest root, Quest quest, SceneObject parent)
    {
        rootUI = root;
        SetQuest(quest);
        SetUIParent(parent, setAnchor: false);
    }

    public void SetQuest(Quest? quest)
    {
        if (curQuest is { } old)
        {
            old.onSubscribe -= OnUpdateQuest;
            old.OnRefresh -= OnUpdateQuest;
            old.OnCompleteQuest -= OnCompleteQuest;
            old.OnFailQuest -= OnFailQuest;
            old.OnValueChange -= OnValueChange;
        }
        curQuest = quest;
        if (quest is null)
            return;
        Refresh();
        quest.onSubscribe += OnUpdateQuest;
        quest.OnRefresh += OnUpdateQuest;
        quest.OnCompleteQuest += OnCompleteQuest;
        quest.OnFailQuest += OnFailQuest;
        quest.OnValueChange += OnValueChange;
    }

    public void ShowNewQuest()
    {
        ResetTween("grp_new_effect");
        StartTween("grp_new_effect", playForward: true);
    }

    public void SetAutoActive(bool active, bool force)
    {
        if (!force && active == autoActive)
            return;
        autoActive = active;
        SetVisible("obj_auto", active);
    }

    public void ShowTouchHereEffect(bool show)
    {
        SetVisible(TouchHereKey, show);
        touchHereEffectStartTime = Clock.Time;
    }

    public void SetQuestDistance(string? text, Color color) => SetLabelColor(DistanceKey, text ?? "", color);

    public override void Refresh()
    {
        if (curQuest?.questData is not { } row)
            return;
        SetLabel("lbl_questname", row.questName, localize: true);
        SetLabel("lbl_questunit", IsLevelTooLow(row)
            ? "[FF0000]" + Localization.Format("UI_GuildBattle_LevelUp", row.requireLevel)
            : ProgressText(curQuest));
        SetLabelColor("lbl_questtype", QuestManager.GetQuestCategoryText(row.questCategory)!, QuestManager.GetQuestCategoryColor(row.questCategory));
        // Makes the distance label update, even if the distance is unchanged.
        labelQuestDistance = float.MinValue;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetAutoActive(active: false, force: true);
        // Prevents the first tap from being ignored as a repeated tap.
        timeOnSelectQuestCardInnerTeleportDistance = float.MinValue;
        labelQuestDistance = float.MinValue;
        StartCoroutine(FollowDistance());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "spr_bg_epic" || rootUI.IsLockQuestCard)
            return;
        if (ManorManager.instance.IsBattleEnterTimeCurrentZone())
            Toast.Say("UIManor_QuestErrorMsg");
        // Ignores taps while the player holds a siege's crown, because its holder must not teleport.
        else if (curQuest?.questData is { questAreaId: not 0 } row && !SiegeManager.instance.IsBattleCrownOwner(showMessage: false))
            OnTap(row);
    }

    public override void Delete() => SetQuest(null);

    protected override void OnInit() => defaultColorDistanceLabel = GetUIEventObjectMust<Label>(DistanceKey).Color;

    protected override void OnDestroyed()
    {
        SetQuest(null);
        base.OnDestroyed();
    }

    static bool IsLevelTooLow(QuestData row) => row.GetQuestLevelOffset(ZonePlayer.Instance.PCLevel) != 0;

    static string? ProgressText(Quest quest)
    {
        var row = quest.questData;
        var goal = Localization.Get(row.completeDesc);
        if (row.IsClientStep)
            return goal;
        // Shows 0/1 for a time-limit quest, because its progress is a number of minutes.
        var isTimed = row.questType == eQuestType.TimeLimitZoneProcess;
        return isTimed ? $"(0/1) {goal}" : $"({quest.progressCount}/{row.completeValue}) {goal}";
    }

    void OnTap(QuestData row)
    {
        if (autoActive)
        {
            rootUI.UnAuto(this);
        }
        else if (IsLevelTooLow(row))
        {
            // Notifies the player that the character's level is too low.
            Toast.Say("UI_GuildBattle_Field");
        }
        else if (WidgetHudQuest.IsPossibleQuestTeleportDistance(row))
        {
            rootUI.Auto(this);
        }
        else if (Clock.Time - timeOnSelectQuestCardInnerTeleportDistance > NearTapSeconds)
        {
            // Starts the NearTapSeconds during which further taps are ignored.
            timeOnSelectQuestCardInnerTeleportDistance = Clock.Time;
            WidgetHudQuest.OnSelectQuestCardInnerTeleportPossibleDistance(row, onTarget: null);
        }
    }

    IEnumerator FollowDistance()
    {
        while (true)
        {
            ShowDistance(); // also updates isInQuestTeleportPossible
            if (IsTouchHereEffectPlaying && (!isInQuestTeleportPossible || Clock.Time - touchHereEffectStartTime >= HintSeconds))
            {
                ShowTouchHereEffect(show: false);
                rootUI.OnStopTouchHereEffect(this);
            }
            yield return Waiters.Seconds(DistanceSeconds);
        }
    }

    void ShowDistance()
    {
        isInQuestTeleportPossible = false;
        SetVisible(DistanceKey, curQuest?.questData.areaData is not null);
        if (curQuest?.questData is not { areaData: { } area } row || ZonePlayer.OwnCharacter is not { } own)
            return;
        isInQuestTeleportPossible = WidgetHudQuest.IsPossibleQuestTeleportDistance(row);
        targetDistance = area.zoneId == SceneLoader.Instance.enterZoneId ? own.Transform.Position.Distance2D(row.GetTargetPos()) : Elsewhere;
        if (targetDistance == labelQuestDistance && targetDistance != Elsewhere)
            return;
        labelQuestDistance = targetDistance;
        if (targetDistance == Elsewhere)
            SetQuestDistance(Localization.Get("UI_GuildBattle_OtherAreas"), OtherZoneColor);
        else
            SetQuestDistance($"{targetDistance:0}m", isInQuestTeleportPossible ? TeleportColor : defaultColorDistanceLabel);
    }

    void OnUpdateQuest(Quest quest) => Refresh();

    void OnValueChange(Quest quest)
    {
        ChatManager.Instance.OnQuestMsg(quest, eUIChatReport.OnValueChange);
        if (QuestManager.IsHuntOrCollectQuestType(quest.questData, ignoreCollect: false) && !quest.IsCompleteCondition())
            PopupHudMessageBoxQuestProgress.Show(ProgressText(quest));
    }

    void OnCompleteQuest(Quest quest)
    {
        // Notifies the player once, although both client and server can complete the quest.
        quest.OnCompleteQuest -= OnCompleteQuest;
        OnEnd(quest, eUIChatReport.OnCompleteQuest);
        if (!QuestManager.IsHuntOrCollectQuestType(quest.questData, ignoreCollect: false))
            return;
        // For a wanted quest, the text sends the player to the notice board for the reward.
        var textKey = QuestManager.IsWantedQuestType(quest.questData) ? "UI_GuildBattle_QuestCompletMove" : "UI_GuildBattle_QuestComplet";
        PopupHudMessageBoxQuestProgress.Show(Localization.Get(textKey));
    }

    void OnFailQuest(Quest quest, eQuestFailType failType, StringBuilder? sb) => OnEnd(quest, eUIChatReport.OnFailQuest);

    static void OnEnd(Quest quest, eUIChatReport report)
    {
        ChatManager.Instance.OnQuestMsg(quest, report);
        QuestManager.Instance.SetFavoritesQuest(quest.questId, check: false);
        WidgetHudQuest.UpdateUI(newQuestIds: null);
    }
}
