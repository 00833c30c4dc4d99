using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The quest journal, with six tabs. When quests change, it updates the page that is shown.</summary>
public partial class WindowQuest : UIWindow, IEachFrame
{
    /// <summary>Tabs, in the order of their buttons on the side bar.</summary>
    public enum TabViewID { MainQuestEpic, MainQuestEvent, Wanted, DailyQuest, WeekQuest, Achievement }

    /// <summary>Delay after a quest change, in seconds, so that many changes cause one update.</summary>
    const float SettleSeconds = 2;

    static readonly string[] TabTitles =
        ["UI_Quest_MainTap_Epic", "UI_Quest_MainTap_Awaken", "UI_Quest_MainTap_Wanted", "UI_Quest_MainTap_Daily", "UI_Quest_MainTap_Weekly", "UI_Quest_MainTap_Achieve"];

    /// <summary>Pages by tab. Both tabs of the main quests share one page.</summary>
    readonly OrderedDictionary<TabViewID, TabView> _tabViews = [];
    readonly List<int> _questIDListForUpdate = [];
    /// <summary>Time at which the shown tab must be updated; 0 if no quest has changed.</summary>
    float _timeAtUpdateQuestProgress;

    IEnumerable<TabView> DistinctViews => _tabViews.Values.Distinct();

    public static void RequestToGainReward(Quest? quest)
    {
        if (quest is null)
            return;
        if (quest.IsGetReward())
            Toast.Say("UIQuestDuplicatedReward");
        else if (!quest.IsCompleteCondition())
            Toast.Say("UIMissionMsgNotCompleted");
        else if (!InventoryManager.instance.IsEnoughBackPackSpace())
            Toast.Say("UIQuestUnabletoCompleteByInventoryFull");
        else
            QuestManager.Instance.ReserveQuestReward(quest.questId);
    }

    /// <summary>Orders quests: first those with a reward to claim, then those in progress, then the rewarded ones.</summary>
    public static int ComparerQuest(Quest first, Quest second)
    {
        return (Rank(first), first.questId).CompareTo((Rank(second), second.questId));

        static int Rank(Quest quest)
        {
            var isRewarded = quest.IsGetReward();
            if (isRewarded)
                return 2;
            return quest.IsCompleteCondition() ? 0 : 1;
        }
    }

    public T? GetTabView<T>() where T : TabView => DistinctViews.OfType<T>().FirstOrDefault();

    public void ShowTabView(TabViewID tab)
    {
        if (UIManager.Find<PopupMenuSide>() is { } side)
            side.ChangeToggle((int)tab);
    }

    /// <summary>Updates the shown tab at once, even if none of its quests has changed.</summary>
    public void UpdateQuestsForce()
    {
        Refresh();
        OnResetUpdateQuest();
        UpdateSideMenuBadge(isForceHide: false);
    }

    public void OnQuestUpdate(int questId, eQuestTrigger type, bool reset)
    {
        _timeAtUpdateQuestProgress = Clock.Time + SettleSeconds;
        _questIDListForUpdate.Add(questId);
    }

    // Passes an arbitrary trigger, because OnQuestUpdate ignores it.
    public void OnAchievementComplete(int questID) => OnQuestUpdate(questID, eQuestTrigger.Create, reset: false);

    public override void Refresh()
    {
        if (IsShow)
            UpdateShownTab(changedQuestIds: null);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        foreach (var view in DistinctViews)
            view.OnUIEvent(key);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        PopupTopbar.SetTopBar(Localization.Get("UIHUDQuest")!, ID, showMenuTab: false, eWebGuideType.Quest, flushMemory: true, deleteOwner: false);
        SetMenuSide();
        EventManager.Trigger.GetQuestTrigger().onQuestUpdate += OnQuestUpdate;
        foreach (var view in DistinctViews)
            view.OnEnableWindow();
        ShowTabView(TabViewID.MainQuestEpic);
        UpdateSideMenuBadge(isForceHide: false);
    }

    public override void OnDisableUI()
    {
        if (!EventManager.IsInstall || !UIManager.IsInstall)
            return;
        EventManager.Trigger.GetQuestTrigger().onQuestUpdate -= OnQuestUpdate;
        foreach (var view in DistinctViews)
            view.OnDisableWindow();
        WidgetHudQuest.UpdateUI(newQuestIds: null);
        AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.QuestNew);
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.RefreshQuestBtnBadge();
        UpdateSideMenuBadge(isForceHide: true);
        if (UIManager.Shown<PopupMenuSide>() is { } side)
            side.Hide();
    }

    public void EachFrame()
    {
        if (_timeAtUpdateQuestProgress == 0 || _timeAtUpdateQuestProgress >= Clock.Time)
            return;
        UpdateShownTab(_questIDListForUpdate);
        OnResetUpdateQuest();
        UpdateSideMenuBadge(isForceHide: false);
    }

    protected override void OnInit()
    {
        _tabViews.Clear();
        _tabViews[TabViewID.DailyQuest] = new WindowQuest_DailyQuestTabView(this);
        _tabViews[TabViewID.WeekQuest] = new WindowQuest_WeeklyQuestTabView(this);
        _tabViews[TabViewID.Achievement] = new WindowQuest_AchievementTabView(this);
        _tabViews[TabViewID.Wanted] = new WindowQuest_WantedQuestTabView(this);
        var mainQuests = new WindowQuest_MainQuestTabView(this);
        _tabViews[TabViewID.MainQuestEvent] = mainQuests;
        _tabViews[TabViewID.MainQuestEpic] = mainQuests;
        foreach (var view in DistinctViews)
            view.Init();
        OnResetUpdateQuest(); // forgets which quests have changed
    }

    void SetMenuSide()
    {
        if (UIManager.Open<PopupMenuSide>() is not { } side)
            return;
        side.SetTab(Array.ConvertAll(TabTitles, title => Localization.Get(title)!), uiNames: null, OnMenuSideTabClick);
        side.Show();
    }

    void OnMenuSideTabClick(int index) => ChangeTabView((TabViewID)index);

    void ChangeTabView(TabViewID id)
    {
        var chosen = _tabViews.GetValueOrDefault(id);
        foreach (var other in DistinctViews.Where(view => view != chosen))
            other.Open(isOpen: false);
        if (chosen is WindowQuest_MainQuestTabView main)
            main.questType = id == TabViewID.MainQuestEpic ? WindowQuest_MainQuestTabView.QuestType.Epic : WindowQuest_MainQuestTabView.QuestType.Event;
        chosen?.Open(isOpen: true);
    }

    void UpdateShownTab(List<int>? changedQuestIds) => DistinctViews.FirstOrDefault(view => view.IsShow())?.UpdateQuest(changedQuestIds);

    void OnResetUpdateQuest()
    {
        _timeAtUpdateQuestProgress = 0;
        _questIDListForUpdate.Clear();
    }

    /// <summary>Updates the badges on the side bar.</summary>
    /// <param name="isForceHide">true to hide all badges; false to update them if the journal is open</param>
    void UpdateSideMenuBadge(bool isForceHide)
    {
        // Skips updates while the journal is hidden, because another window may then use the side bar.
        if (UIManager.Find<PopupMenuSide>() is not { } side || (!isForceHide && !IsShow))
            return;
        ShowBadge(TabViewID.DailyQuest, QuestManager.Instance.DailyQuestList);
        ShowBadge(TabViewID.WeekQuest, QuestManager.Instance.WeeklyQuestList);
        ShowBadge(TabViewID.Achievement, AchievementManager.instance.GetAchievementList());

        void ShowBadge(TabViewID tab, IEnumerable<Quest> quests)
        {
            var isShown = !isForceHide && quests.Any(quest => quest.questData is not null && quest.IsCompleteCondition() && !quest.IsGetReward());
            side.ShowBadge((int)tab, isShown);
        }
    }
}
