using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>How far the story or the awakening has come: the quests that were reached, the latest first, and the chosen one's details.</summary>
    public class WindowQuest_MainQuestTabView(WindowQuest parentWindow) : FoldingTabView<ListCardQuestMain, ListCardQuestMainSub>(parentWindow)
    {
        public enum QuestType { None, Epic, Event }

        const string InfoFrameKey = "mainQuest_questInfoFrame";
        const int MaxRewardItemSlot = 4;

        QuestRewardSlot[] _rewardSlots = [];
        QuestType _beforeQuestTypeForUpdateQuestCardList;

        public QuestType questType { get; set; }
        public override string baseUIKey => "mainQuestTabView";

        eQuestCategory Category => questType == QuestType.Epic ? eQuestCategory.Epic : eQuestCategory.Event;

        /// <summary>The steps that present and that pay a quest are none of its objectives.</summary>
        public static bool IsPossibleSubQuest(QuestData row) => row is { isShowQuestSummury: false, isShowQuestReward: false };

        public override void OnInit()
        {
            InitList("mainQuest_questList_grid", UIName.LISTCARD_QUEST_MAIN, UIName.LISTCARD_QUEST_MAIN_SUB);
            _rewardSlots = [.. Enumerable.Range(1, MaxRewardItemSlot).Select(n => new QuestRewardSlot(_parentWindow, $"mainQuest_rewarditem{n}", $"mainQuest_rewarditem{n}_effect"))];
        }

        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => questType != QuestType.None && category == Category;

        public override void OnUpdateQuest() => UpdateQuestsProgress();

        public override void OnOpen(bool isOpen)
        {
            if (!isOpen)
                return;
            bool isStory = questType == QuestType.Epic;
            if (questType != _beforeQuestTypeForUpdateQuestCardList)
                UpdateQuestCardList();
            _parentWindow.SetVisible("mainQuest_top_img_story", isStory);
            _parentWindow.SetLabel("mainquest_top_tabdepth_label", isStory ? "UI_Quest_MainStory" : "UI_Quest_MainTap_Awaken", true);
            _parentWindow.SetLabel("mainquest_top_desc_label", Localization.Format("UI_GuildBattle_Quest", _questSubCardDic.Count));
            _parentWindow.SetLabel("mainQuest_empty_label", isStory ? "Quest_Journal_NoStory" : "Quest_Journal_NoAwakening", true);
            UpdateQuestsProgress();
            SelectFirstCardInGrid();
            if (isStory)
                PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterQuest);
        }

        protected override void OnSelectQuestCardMain(ListCardQuestMain card, bool unfold)
        {
            base.OnSelectQuestCardMain(card, unfold);
            ShowInfo(card);
        }

        IEnumerable<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> GetSortedGroupQuestPairList() => (questType == QuestType.Epic
            ? DataManager.Instance.loaderQuestEpic?.sortedGroupQuestPairList.Where(group => group.Key is EpicQuestData { category: EpicQuestData.Category.Story })
            : DataManager.Instance.loaderQuestEvent?.sortedGroupQuestPairList) ?? [];

        void UpdateQuestCardList()
        {
            DeleteAllQuestCard();
            _beforeQuestTypeForUpdateQuestCardList = questType;
            foreach (var (index, (head, others)) in GetSortedGroupQuestPairList().Index().Reverse())
            {
                List<QuestData> objectives = [.. others.Select(step => step.questData).Where(IsPossibleSubQuest)];
                var card = AddMainCard();
                card.Init(head.questData, index + 1, objectives.Count);
                objectives.ForEach(row => AddSubCard(card).Init(row));
            }
        }

        /// <summary>Ids rise along a chain, so all up to the last completed step are done.</summary>
        void UpdateQuestsProgress()
        {
            var manager = QuestManager.Instance;
            var source = questType == QuestType.Epic ? manager.GetSourceQuestForLastEpicQuest() : manager.GetSourceQuestForLastEventQuest();
            int lastDone = manager.GetLastCompletedQuestData(source, Category)?.questId ?? 0;
            foreach (var (card, objectives) in _questSubCardDic)
            {
                objectives.ForEach(objective => objective.SetComplete(objective.questData!.questId <= lastDone));
                int done = objectives.Count(objective => objective.questData!.questId <= lastDone);
                card.SetProgress(done == objectives.Count ? ListCardQuestMain.ProgressType.Complete : ListCardQuestMain.ProgressType.Progressing, done);
                SetListed(card, card.questData!.questId <= lastDone);
            }
            OnChangedFold();
            _parentWindow.SetVisible("mainQuest_empty", !_questMainCards.Any(card => card.IsShow));
            ShowInfo(_selectedQuestMainCard);
        }

        void SelectFirstCardInGrid()
        {
            if (_questMainCards.FirstOrDefault(card => card.IsShow) is not { } first)
                return;
            OnSelectQuestCardMain(first, true);
            ScrollTo(0);
        }

        void ShowInfo(ListCardQuestMain? card)
        {
            var window = _parentWindow;
            window.SetVisible(InfoFrameKey, card != null && card.IsShow);
            if (card == null || card.questData is not { } row)
                return;
            window.SetLabel("mainQuest_info_questNum_lbl", $"{card.questNumber}");
            window.SetVisible("mainQuest_info_state_progress", card.progressType == ListCardQuestMain.ProgressType.Progressing);
            window.SetVisible("mainQuest_info_state_complete", card.progressType == ListCardQuestMain.ProgressType.Complete);
            window.SetLabel("mainQuest_info_questTitle", row.questName, true);
            window.SetLabel("mainQuest_info_questDesc", row.questDesc, true);
            List<QuestManager.ItemDataCountPair> items = [];
            QuestManager.GetPlainReward(row, out int gold, out int exp, items);
            window.SetLabel("mainQuest_info_rewardGold", gold.ToStringCurrency());
            window.SetLabel("mainQuest_info_rewardExp", exp.ToStringCurrency());
            foreach (var (place, slot) in _rewardSlots.Index())
                slot.Show(items.ElementAtOrDefault(place), true);
        }
    }
}
