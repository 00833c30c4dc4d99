using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The HUD's quest tracker: a card for each tracked quest, and a second tab for the party.</summary>
public partial class WidgetHudQuest : UIVYRWidget, IEachFrame
{
    public const string TutorialTargetUIObjectKey = "obj_quest", TabBtnQuestUiObjKey = "btn_quest";
    const string TabViewQuestUiObjKey = "tabview_quest", QuestCountBadgeUiObjKey = "quest_count_badge", LabelQuestCountUiObjKey = "lbl_questcount";
    internal const int PartyTab = 1;
    const int QuestTab = 0, RefreshDelayTicks = 3, TouchHereSeconds = 5, Stopped = -1;

    static readonly eQuestCategory[] _questCategoryListForTouchHere = [eQuestCategory.Epic, eQuestCategory.Zone, eQuestCategory.ZoneGuide, eQuestCategory.Event];
    /// <summary>The only instance; null before it is created and after it is deleted.</summary>
    static WidgetHudQuest? QuestMessageBox;

    readonly List<Quest> _quests = [];
    readonly List<int> _reservedNewQuestIDs = [];
    readonly DelayActionsProcess _delayActionProcess = new();
    Grid grdMessageList = null!;
    ScrollView _questScrollView = null!;
    /// <summary>Seconds until a quest card shows its tap hint. <see cref="Stopped"/> if no countdown is running.</summary>
    int _timerForShowAllTouchHereEffect = Stopped;
    bool _isReservedRefreshQuestList;

    public static WidgetHudQuest? ShowUI()
    {
        if (QuestMessageBox == null)
            QuestMessageBox = UIManager.Instance.CreateUI<WidgetHudQuest>();
        if (QuestMessageBox != null)
            QuestMessageBox.Show();
        return QuestMessageBox;
    }

    /// <summary>Creates all cards again, after the list of quests was replaced.</summary>
    public static void OnRefreshQuests()
    {
        var tracker = QuestMessageBox;
        if (tracker == null)
            return;
        tracker.FindQuestCards().ForEach(tracker.RemoveQuestCard);
        tracker.Refresh();
    }

    /// <summary>Refreshes the cards a few frames later, so that many changes cause one refresh.</summary>
    public static void UpdateUI(int[]? newQuestIds)
    {
        if (QuestMessageBox != null)
            QuestMessageBox.ReserveRefreshQuestList(newQuestIds);
    }

    /// <summary>Returns the quest cards, even while their list is hidden. Otherwise, a refresh would duplicate them.</summary>
    public List<CardHudQuest> FindQuestCards() => grdMessageList.Object.AllInChildren<CardHudQuest>(inactiveToo: true).FindAll(static card => card.Object.Active);

    public CardHudQuest? FindFirstQuestCard() => FindQuestCards().FirstOrDefault();

    /// <summary>Starts or restarts the walk to the first quest's target.</summary>
    public void ReselectFirstCard()
    {
        if (FindFirstQuestCard() is not { } card)
            return;
        // Stops a walk in progress with an extra tap. The tap below starts the new walk.
        if (card.IsAutoActive)
            card.SendMessageClick();
        card.SendMessageClick();
    }

    /// <param name="tab">0 for the quests, 1 or more for the party</param>
    public void ChangeTabAndUnFolding(int tab)
    {
        if (UIManager.Instance.isOnTutorial)
            return;
        SelectTab(tab);
        OnBtnOpen(isOpen: true);
    }

    /// <summary>Opens the quest tab. Stops the automatic walk to a quest's target, and prevents the next one.</summary>
    public void SetTutorialQuestStart()
    {
        StopAutoQuest();
        _instantBlockAutoPlay = true;
        OnBtnOpen(isOpen: true);
        SetToggle(TabBtnQuestUiObjKey, true);
        OnTabBtnQuest();
    }

    /// <summary>Allows automatic walks again after <see cref="SetTutorialQuestStart"/>.</summary>
    public void ClearInstantBlockAutoPlay()
    {
        _instantBlockAutoPlay = false;
        // Resets the card of a blocked walk. Otherwise, the next click on it would only end that walk.
        if (IsAutoQuest())
            StopAutoQuest();
    }

    public void OnStopTouchHereEffect(CardHudQuest card) => _timerForShowAllTouchHereEffect = Stopped;

    public override void Refresh()
    {
        ReserveRefreshQuestList(newQuestIds: null);
        if (GetVisible("obj_party"))
            RefreshParty();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case TabBtnQuestUiObjKey: OnTabBtnQuest(); break;
            case "btn_party": OnTabBtnParty(); break;
            case "btn_open": OnBtnOpen(isOpen: true); break;
            case "btn_hide": OnBtnOpen(isOpen: false); break;
        }
        OnUIEvent_Party(key);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        _instantBlockAutoPlay = false;
        Refresh();
        HideAllTouchHereEffect();
        _timerForShowAllTouchHereEffect = TouchHereSeconds;
        // Counts down each second to the hint to tap a quest card.
        _delayActionProcess.AddGeneralDelayAction(CountDownToHint, secondTermOfAction: 1);
        ChangeTabAndUnFolding(GameConfig.Account?.clientSave.widgetHudQuestTabSave ?? QuestTab);
    }

    public override void OnDisableUI()
    {
        _quests.Clear();
        _delayActionProcess.Clear();
        _coUpdateAutoQuest = null;
    }

    public override void Hide()
    {
        base.Hide();
        HideCompass();
    }

    public override void Delete()
    {
        if (QuestMessageBox == this)
            QuestMessageBox = null;
        DellCompass();
        StopListening();
    }

    public void EachFrame() => _delayActionProcess.Update(Clock.Delta);

    protected override void OnInit()
    {
        grdMessageList = GetUIEventObjectMust<Grid>("grd_questmessage");
        _questScrollView = GetUIEventObjectMust<ScrollView>(TabViewQuestUiObjKey);
        AddCompass(ZonePlayer.OwnCharacter);
        Listen();
        CardPool.Create<CardHudQuest>(size: 1, static card => card.OnPushMemoryPool());
        cardHudQuestTeleport = CreateNew<CardHudQuestTeleport>()!;
        CloseCardQuestTeleport();
        RefreshQuestList();
        // Creates the pool for the cards of the party tab.
        CreateCardPool();
        OnBtnOpen(isOpen: true);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    void OnBtnOpen(bool isOpen)
    {
        SetVisible(TutorialTargetUIObjectKey, isOpen); // the tabs and their content
        SetVisible("btn_hide", isOpen);
        SetVisible("btn_open", !isOpen);
        if (isOpen && GetVisible("obj_party"))
            RefreshParty();
    }

    void OnTabBtnQuest()
    {
        GameConfig.Account!.clientSave.widgetHudQuestTabSave = QuestTab;
        ShowTab(QuestTab);
    }

    void OnTabBtnParty()
    {
        GameConfig.Account!.clientSave.widgetHudQuestTabSave = PartyTab;
        ShowTab(PartyTab);
        RefreshParty();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_PartyTab); // may show an advertisement
    }

    /// <summary>Opens a tab without saving it as the player's choice.</summary>
    void SelectTab(int tab)
    {
        SetToggle(tab < PartyTab ? TabBtnQuestUiObjKey : "btn_party", true);
        ShowTab(tab);
    }

    void ShowTab(int tab)
    {
        SetVisible(TabViewQuestUiObjKey, tab < PartyTab);
        SetVisible("obj_party", tab >= PartyTab);
    }

    void ReserveRefreshQuestList(int[]? newQuestIds)
    {
        _reservedNewQuestIDs.AddRange(newQuestIds ?? []);
        if (_isReservedRefreshQuestList)
            return;
        _isReservedRefreshQuestList = true;
        UIManager.Instance.delayActionProcess.AddTickDelayAction(RefreshDelayTicks, () =>
        {
            _isReservedRefreshQuestList = false;
            // Skips a hidden tracker, because it refreshes when it is shown again.
            if (this != null && IsShow)
                RefreshQuestList();
        });
    }

    void RefreshQuestList()
    {
        _quests.Clear();
        QuestManager.FindQuestWidgetShowingQuestList(_quests, eventQuestHideCardCheck: true); // leaves out event quests without a card
        var cards = FindQuestCards();
        var hasChanged = cards.Count != _quests.Count;
        foreach (var outdated in cards.FindAll(card => !_quests.Exists(quest => quest.questId == card.curQuest?.questId)))
        {
            if (outdated == _autoPlayQuestCard)
                StopAutoQuest(outdated);
            RemoveQuestCard(outdated);
            cards.Remove(outdated);
        }
        foreach (var (position, quest) in _quests.Index())
        {
            var card = cards.Find(shown => shown.curQuest?.questId == quest.questId);
            if (card == null)
            {
                card = NewCardHudQuest(quest);
                hasChanged = true;
            }
            else
            {
                // Sets the quest again, because another Quest object with the same id may have replaced it.
                card.SetQuest(quest);
            }
            card.Transform.SiblingIndex = position;
            if (_reservedNewQuestIDs.Contains(quest.questId))
                card.ShowNewQuest();
        }
        _reservedNewQuestIDs.Clear();
        UpdateQuestCountBage();
        HideAllTouchHereEffect();
        if (hasChanged)
            _timerForShowAllTouchHereEffect = TouchHereSeconds;
        grdMessageList.Reposition();
        _questScrollView.ResetPosition();
    }

    CardHudQuest NewCardHudQuest(Quest quest)
    {
        var card = ResourceManager.PopType<CardHudQuest>();
        card.SetFrom(this, quest, grdMessageList.Object);
        card.Show();
        return card;
    }

    void RemoveQuestCard(CardHudQuest card)
    {
        if (cardHudQuestTeleport.Transform.Parent == card.Transform)
            CloseCardQuestTeleport();
        card.SetQuest(null);
        ResourceManager.PushType(card); // returns the card to its pool
    }

    void UpdateQuestCountBage()
    {
        SetLabel(LabelQuestCountUiObjKey, $"{_quests.Count}");
        // Hides the badge, because the quest count label already shows the number.
        SetVisible(QuestCountBadgeUiObjKey, false);
    }

    /// <summary>Runs once a second. Returning false keeps the timer running.</summary>
    bool CountDownToHint()
    {
        if (_timerForShowAllTouchHereEffect == Stopped)
            return false;
        // After 0, the value becomes Stopped (-1), which ends the countdown.
        _timerForShowAllTouchHereEffect--;
        var isOver = _timerForShowAllTouchHereEffect == Stopped;
        if (isOver)
            ShowBestPriorityTouchHereEffect();
        return false;
    }

    /// <summary>Shows the tap hint on this zone's most important quest with a distant target.</summary>
    void ShowBestPriorityTouchHereEffect()
    {
        var here = FindQuestCards().FindAll(card => card.isInQuestTeleportPossible && card.curQuest!.questData.areaData?.zoneId == SceneLoader.Instance.enterZoneId);
        var best = _questCategoryListForTouchHere.SelectMany(category => here.Where(card => card.curQuest!.GetQuestCategory() == category)).FirstOrDefault();
        if (best != null)
            best.ShowTouchHereEffect(show: true);
    }

    void HideAllTouchHereEffect() => FindQuestCards().ForEach(card => card.ShowTouchHereEffect(show: false));
}
