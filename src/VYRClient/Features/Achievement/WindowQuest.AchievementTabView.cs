/*
 * Gives the journal its page of achievements and the two entry points through which
 * AchievementManager reports changes. The tab view finds the window's widgets, hands them to a
 * WindowQuest_UIAchievement component, and leaves the list and the activity reward to it. That
 * component reports the score and its state back through callbacks, with which the view sets the
 * top frame. The view itself keeps the chosen group and draws the badges. OnInit must run first,
 * because the other methods use the component without a null check.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    public void OnAchievementRefresh(Achievement? achievement)
    {
        if (achievement is null)
            return;
        // Here the slot's id and the record's id are the same; after a claim they differ, which is
        // why RefreshSlot takes both.
        GetTabView<WindowQuest_AchievementTabView>()?.RefreshSlot(achievement.achievementId, achievement);
        // Passes an achievement id, which OnQuestUpdate accepts like a quest id. It ignores the other arguments.
        OnQuestUpdate(achievement.achievementId, eQuestTrigger.Create, reset: false);
    }

    /// <param name="next">next step of the chain; null or a step with id 0 if the claimed step was the last</param>
    public void OnAchievementReward(int achievementId, Achievement? next)
    {
        var tab = GetTabView<WindowQuest_AchievementTabView>();
        // The slot is found by the claimed id and filled with the next step: if 101 is claimed and
        // 102 follows, the slot of 101 now shows 102.
        if (next is { achievementId: not 0 })
            tab?.RefreshSlot(achievementId, next);
        else
            // Fills the whole list again, because the claimed achievement was the last of its chain.
            tab?.ChangeTab();
        UpdateQuestsForce();
    }

    /// <summary>The journal's page of achievements, by activity group.</summary>
    public class WindowQuest_AchievementTabView(WindowQuest parentWindow) : TabView(parentWindow)
    {
        /// <summary>The labels of the activity score for one state, such as Reward.</summary>
        sealed class TopFrameProgress(WindowQuest window, string key)
        {
            public enum Type { Complete, Progress, Reward }

            /// <summary>
            /// Writes the score and the goal of the current step, such as "1,500" and "/2,000", to
            /// the labels named after the key.
            /// </summary>
            public void SetNum(int score, int stepScore)
            {
                window.SetLabel(key + "_num", $"{score:N0}");
                window.SetLabel(key + "_numAll", $"/{stepScore:N0}");
            }

            public void Show(bool isShow) => window.SetVisible(key, isShow);
        }

        /// <summary>
        /// Groups are numbered from 1 to this count. Each needs its own toggle in the window and an
        /// icon in ListCardQuestAchieve.
        /// </summary>
        const int GroupCount = 7;
        const string RewardButton = "achievement_btn_getReward";

        readonly Dictionary<TopFrameProgress.Type, TopFrameProgress> _topFrameProgressDic = [];
        WindowQuest_UIAchievement _uiAchieve = null!;
        /// <summary>
        /// The chosen group. It is a field of the view, so the choice survives closing and opening
        /// the window.
        /// </summary>
        eActivityGroup _achieveLeftTab = eActivityGroup.Task;

        public override string baseUIKey => "achievementTabView";

        static IEnumerable<eActivityGroup> Groups => Enumerable.Range(1, GroupCount).Select(group => (eActivityGroup)group);

        public override void OnInit()
        {
            var window = _parentWindow;
            // Reuses the component if the page's object already has one; the lines below then set
            // its widgets and callbacks again.
            _uiAchieve = window.GetUIEventObject(baseUIKey)!.Object.GetOrAddComponent<WindowQuest_UIAchievement>();
            _uiAchieve.uiScroll = window.GetUIEventObjectMust<ScrollView>("achievement_obj_scroll");
            _uiAchieve.uiGrid = window.GetUIEventObjectMust<Grid>("achievement_obj_grid");
            _uiAchieve.lbl_level = window.GetUIEventObjectMust<Label>("achievement_lbl_level");
            _uiAchieve.pgr_expBar = window.GetUIEventObjectMust<ProgressBar>("achievement_pgr_expBar");
            _uiAchieve.btn_getReward = window.GetUIEventObject(RewardButton)!.Object;
            _uiAchieve._scrollImg = window.GetUIEventObject("achieve_scrollimg")!.Object;
            _uiAchieve._cardItem = CardItem.CreateItemCard(window.GetUIEventObject("pos_itemCard_achievement_totalReward")!.Object)!;
            _uiAchieve._cardItem.SetPossibleTooltip(true);
            _uiAchieve._onSetExpDelegate = OnSetExp;
            _uiAchieve.onCanRewardByGrade = OnCanRewardByGrade;
            _uiAchieve.onCompleteGrade = OnCompleteGrade;
            _uiAchieve.onProgressGrade = OnProgressGrade;
            _topFrameProgressDic[TopFrameProgress.Type.Complete] = new(window, "achievement_top_progress_complete");
            _topFrameProgressDic[TopFrameProgress.Type.Progress] = new(window, "achievement_top_progress_progress");
            _topFrameProgressDic[TopFrameProgress.Type.Reward] = new(window, "achievement_top_progress_reward");
            foreach (var group in Groups)
            {
                window.SetToggle(ToggleOf(group), group == _achieveLeftTab);
                // The loop variable is new in each round, so each handler keeps the group of its
                // own toggle.
                window.OnToggleOn(ToggleOf(group), () => OnLeftTab(group));
            }
        }

        public override void OnEnableWindow()
        {
            // Fills the list from the records already held, so that the page is not blank until
            // the server answers. The answer arrives later and redraws the page through
            // OnResetAchievements.
            ChangeTab();
            ZonePacketHandler.SendAchievementInfo();
            UpdateQuest(questIDList: null); // null updates the page in any case
        }

        public override void OnDisableWindow() => UpdateTabBtnBadge(isForceHide: true);

        /// <summary>
        /// Accepts an id if the achievement table knows it. OnAchievementRefresh depends on this
        /// when it passes an achievement id in place of a quest id.
        /// </summary>
        public override bool IsNeedUpdate(List<int> questIDList) => questIDList.Exists(id => DataManager.Instance.GetAchievementData(id) is not null);

        /// <summary>
        /// Only sends the request. The update that follows still draws the held records, and the
        /// new ones come through OnResetAchievements.
        /// </summary>
        public override void OnPreUpdateQuest() => ZonePacketHandler.SendAchievementInfo();

        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => category == eQuestCategory.Achievement;

        public override void OnUpdateQuest()
        {
            _uiAchieve.Refresh();
            UpdateTabBtnBadge(isForceHide: false);
        }

        public override void OnUIEvent(string key)
        {
            // Handles only the button for the activity reward; the group toggles have their own
            // handlers from OnInit.
            if (key == RewardButton)
                _uiAchieve.RequestGainActivityReward();
        }

        public override void OnOpen(bool isOpen)
        {
            if (!isOpen)
                return;
            UpdateTabBtnBadge(isForceHide: false);
            // May show an advertisement.
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_Achievement);
        }

        public void ChangeTab() => _uiAchieve.ChangeTab(_achieveLeftTab);

        /// <summary>Updates the page after the server has sent all achievements.</summary>
        public void OnResetAchievements()
        {
            _uiAchieve.OnResetAchievements(_achieveLeftTab);
            // The server's message can arrive while the window is closed. The badges on the page
            // then stay hidden, while the side menu's badge is updated in either case.
            UpdateTabBtnBadge(isForceHide: !_parentWindow.IsShow);
            _parentWindow.UpdateSideMenuBadge(isForceHide: false);
        }

        /// <summary>
        /// Finds the slot by the id, which may differ from the id of the record that it is to show.
        /// </summary>
        public void RefreshSlot(int achievementId, Achievement? achievement) => _uiAchieve.RefreshSlot(achievementId, achievement);

        string ToggleOf(eActivityGroup group) => $"{baseUIKey}_btn_lefttab{(int)group}";

        void OnLeftTab(eActivityGroup group)
        {
            _achieveLeftTab = group;
            ChangeTab();
        }

        /// <summary>
        /// Shows a badge on each group that has at least one claimable achievement, and none if
        /// isForceHide is true. With one claimable record in group 2, only the second toggle gets a
        /// badge. Reads questData without a check, because AchievementManager lists only records
        /// that have a row.
        /// </summary>
        void UpdateTabBtnBadge(bool isForceHide)
        {
            var records = AchievementManager.instance.GetAchievementList();
            foreach (var group in Groups)
                _parentWindow.ShowBadge(ToggleOf(group), !isForceHide && records.Exists(record => record.questData.activityGroup == group && record.IsClaimable()));
        }

        void OnSetExp(int score, int stepScore)
        {
            // Writes to all three frames, including the hidden ones, so the numbers are right
            // whichever frame SetTopFrameProgress shows, and the order of the callbacks does not
            // matter.
            foreach (var frame in _topFrameProgressDic.Values)
                frame.SetNum(score, stepScore);
        }

        void OnCanRewardByGrade() => SetTopFrameProgress(TopFrameProgress.Type.Reward);
        void OnCompleteGrade() => SetTopFrameProgress(TopFrameProgress.Type.Complete);
        void OnProgressGrade() => SetTopFrameProgress(TopFrameProgress.Type.Progress);

        void SetTopFrameProgress(TopFrameProgress.Type type)
        {
            // Visits each frame, so that showing one also hides the other two.
            foreach (var (own, frame) in _topFrameProgressDic)
                frame.Show(own == type);
        }
    }
}
