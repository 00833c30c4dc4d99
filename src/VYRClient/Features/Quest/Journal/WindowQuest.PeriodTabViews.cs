/*
 * Shows the daily and weekly pages: a sorted list of quest cards below a top frame for the bonus
 * quest. The generic base class fetches the quests, recycles the cards and works out the bonus
 * state, while the two subclasses supply the quest list, the UI keys and the way to fill a card.
 * OnInit must run first, since it finds the grid and creates the top frame's reward slot. Each
 * update reads the quests from QuestManager again and refills the whole list.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>A page of daily or weekly quests, with the bonus for completing enough of them.</summary>
    public abstract class PeriodTabView<TCard>(WindowQuest parentWindow) : TabView(parentWindow) where TCard : UICard
    {
        readonly List<TCard> _cards = [];
        Grid _childQuestGrid = null!;
        ScrollView _childQuestScrollView = null!;
        protected QuestRewardSlot _topFrameRewardItem = null!;

        protected abstract List<Quest> Quests { get; }
        /// <summary>
        /// The bonus is an ordinary entry of the same list, recognised by its type; null if the
        /// list has none.
        /// </summary>
        protected Quest? BonusQuest => Quests.Find(quest => quest.GetQuestType() == eQuestType.QuestCompleted);
        protected int CardCount => _cards.Count;

        public override void OnUpdateQuest()
        {
            // The cards come first, because the weekly top frame reads CardCount to decide on its
            // scroll image.
            UpdateChildQuests();
            UpdateTotalQuestCompleteInfo();
        }

        /// <summary>Fills the list again, and keeps its scroll position.</summary>
        void UpdateChildQuests()
        {
            // Must be read before the cards go back to the pool, as the list is rebuilt below.
            var firstShown = _childQuestScrollView.GetNearestBeginGridCellIndexForShow();
            CardPool.PushAll(_cards);
            // The bonus quest is left out because the top frame shows it.
            var listed = Quests.Where(quest => quest.GetQuestType() != eQuestType.QuestCompleted && MissionUtil.IsPossibleInEdition(quest));
            // Claimable quests come first, then those in progress, then rewarded ones, each by id.
            // For example, 3 rewarded, 5 in progress and 9 claimable are listed as 9, 5, 3.
            foreach (var quest in listed.Order(Comparer<Quest>.Create(ComparerQuest)))
            {
                var card = ResourceManager.PopType<TCard>();
                card.RevertDepths(); // restores the depths from before the card's last use
                card.SetUIParent(_childQuestGrid.Object, setAnchor: false);
                card.Show();
                Fill(card, quest);
                _cards.Add(card);
            }
            _childQuestGrid.Reposition();
            _childQuestScrollView.SetBeginGridCellForShow(firstShown);
        }

        public override void OnOpen(bool isOpen)
        {
            if (!isOpen)
                return;
            OnUpdateQuest();
            // Undoes the scroll position that the update has just restored, so a newly opened page
            // starts at the beginning.
            _childQuestScrollView.ResetPosition();
            PlatformManager.Instance.CallPlacement(Placement); // may show an advertisement
        }

        public void UpdateTotalQuestCompleteInfo()
        {
            var bonus = BonusQuest;
            // Without a bonus quest the frame shows the progress state with an empty bar.
            var state = bonus is null ? QuestClaimState.Progress : QuestClaimState.Of(bonus, bonus.IsCompleteCondition());
            ShowTopFrameProgressUI(bonus, state, bonus is null ? 0 : QuestClaimState.ProgressOf(bonus));
            _topFrameRewardItem.ShowFirstOf(bonus, state == QuestClaimState.Reward);
        }

        protected abstract string Placement { get; }
        protected abstract void Fill(TCard card, Quest quest);
        protected abstract void ShowTopFrameProgressUI(Quest? bonus, string state, float progress);

        /// <summary>
        /// Passes null if there is no bonus quest, which RequestToGainReward ignores. That method
        /// also checks the claim conditions and the backpack space.
        /// </summary>
        protected void OnButtonGetReward() => RequestToGainReward(BonusQuest);

        /// <summary>
        /// Subclasses call this from OnInit. The pool must exist and the grid must be known before
        /// the first update.
        /// </summary>
        protected void InitList(string gridKey, int poolSize)
        {
            _childQuestGrid = _parentWindow.GetUIEventObjectMust<Grid>(gridKey);
            _childQuestScrollView = _childQuestGrid.GetInParents<ScrollView>()!;
            CardPool.Create<TCard>(poolSize, static card => card.PushPool());
        }
    }

    public class WindowQuest_DailyQuestTabView(WindowQuest parentWindow) : PeriodTabView<ListCardQuestDaily>(parentWindow)
    {
        public override string baseUIKey => "daily_base";
        protected override List<Quest> Quests => QuestManager.Instance.DailyQuestList;
        protected override string Placement => ThirdPartySymbols._PLACE_DailyQuest;

        public override void OnInit()
        {
            InitList("grd_tab_daily", poolSize: 5);
            _topFrameRewardItem = new(_parentWindow, "daily_rewarditem", "daily_rewarditem_effect");
        }

        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => category == eQuestCategory.Daily;

        /// <summary>
        /// Clicks arrive here even while another page is shown, so the key must belong to this page
        /// only.
        /// </summary>
        public override void OnUIEvent(string key)
        {
            if (key == "daily_btn_receiveitem")
                OnButtonGetReward();
        }

        protected override void Fill(ListCardQuestDaily card, Quest quest) => card.InitData(quest);

        protected override void ShowTopFrameProgressUI(Quest? bonus, string state, float progress)
        {
            foreach (var look in QuestClaimState.All)
                _parentWindow.SetVisible($"daily_topFrame_progress_{look}_base", look == state);
            // Each state has its own labels, and only those of the visible state are written. A
            // missing bonus quest gives "( 0" and "/0 )".
            _parentWindow.SetLabel($"daily_topFrame_progress_{state}_num", QuestClaimState.CountText(bonus?.progressCount ?? 0));
            _parentWindow.SetLabel($"daily_topFrame_progress_{state}_numAll", QuestClaimState.GoalText(bonus?.questData.completeValue ?? 0));
            _parentWindow.SetProgressBar("daily_totalProgress", progress);
        }
    }

    public class WindowQuest_WeeklyQuestTabView(WindowQuest parentWindow) : PeriodTabView<ListCardQuestWeekly>(parentWindow)
    {
        const string ScrollImgUIKey = "weekly_scrollimg", TopFrameItemCardEffectUIEventObjKey = "weekly_topframe_itemcard_base_effect";
        /// <summary>
        /// The scroll image appears only above this number: five cards hide it, six show it.
        /// </summary>
        const int MaxChildQuestCount = 5;

        public override string baseUIKey => "weekly_base";
        protected override List<Quest> Quests => QuestManager.Instance.WeeklyQuestList;
        protected override string Placement => ThirdPartySymbols._PLACE_WeeklyQuest;

        public override void OnInit()
        {
            InitList("weekly_quest_grid", poolSize: 10);
            _topFrameRewardItem = new(_parentWindow, "weekly_topframe_itemcard_base", TopFrameItemCardEffectUIEventObjKey);
        }

        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => category == eQuestCategory.Weekly;

        public override void OnUIEvent(string key)
        {
            if (key == "weekly_topframe_state_reward_getitem_btn")
                OnButtonGetReward();
        }

        protected override void Fill(ListCardQuestWeekly card, Quest quest) => card.SetQuest(quest);

        protected override void ShowTopFrameProgressUI(Quest? bonus, string state, float progress)
        {
            foreach (var look in QuestClaimState.All)
                _parentWindow.SetVisible($"weekly_topframe_state_{look}", look == state);
            // The count is capped at the goal, so 12 of 10 reads "( 10" and "/10 )".
            _parentWindow.SetLabel($"weekly_topframe_state_{state}_num", QuestClaimState.CountText(bonus is null ? 0 : QuestClaimState.CappedCountOf(bonus)));
            _parentWindow.SetLabel($"weekly_topframe_state_{state}_numall", QuestClaimState.GoalText(bonus?.questData.completeValue ?? 0));
            _parentWindow.SetProgressBar("weekly_topframe_progressbar", progress);
            _parentWindow.SetVisible(ScrollImgUIKey, CardCount > MaxChildQuestCount);
        }
    }
}
