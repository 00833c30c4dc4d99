/*
 * Lists story or awakening quests as folding groups, with the details of the selected one in a
 * QuestInfoFrame. WindowQuest sets questType before it opens the page, since both tabs share this
 * one object. OnOpen then builds the cards if the type has changed, updates their progress and
 * selects the first visible card. Later quest changes only run UpdateQuestsProgress, which keeps
 * the cards and compares their quest ids with the last completed id.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>The journal's page for story or awakening quests. Lists only quests whose first step is completed.</summary>
    public partial class WindowQuest_MainQuestTabView(WindowQuest parentWindow) : FoldingTabView<ListCardQuestMain, ListCardQuestMainSub>(parentWindow)
    {
        public enum QuestType { None, Epic, Event }

        const string TabDepthLabelUIEventKey = "mainquest_top_tabdepth_label";

        QuestInfoFrame _questInfoFrame = null!;
        /// <summary>Type of the quests in the list. The list is created again when another type is selected.</summary>
        QuestType _beforeQuestTypeForUpdateQuestCardList;

        public QuestType questType { get; set; }
        public override string baseUIKey => "mainQuestTabView";

        eQuestCategory Category => questType == QuestType.Epic ? eQuestCategory.Epic : eQuestCategory.Event;

        /// <summary>Whether the journal may list a step as an objective.</summary>
        public static bool IsPossibleSubQuest(QuestData row) => row is { isShowQuestSummury: false, isShowQuestReward: false };

        public override void OnInit()
        {
            InitList("mainQuest_questList_grid");
            _questInfoFrame = new(_parentWindow);
        }

        /// <summary>
        /// None is excluded explicitly, because Category returns Event for every type other than
        /// Epic.
        /// </summary>
        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => questType != QuestType.None && category == Category;

        public override void OnUpdateQuest() => UpdateQuestsProgress();

        public override void OnOpen(bool isOpen)
        {
            if (!isOpen)
                return;
            var isStory = questType == QuestType.Epic;
            // The remembered type starts as None, so the first opening builds the list. Opening
            // the same tab again reuses the cards.
            if (questType != _beforeQuestTypeForUpdateQuestCardList)
                UpdateQuestCardList();
            _parentWindow.SetVisible("mainQuest_top_img_story", isStory);
            _parentWindow.SetLabel(TabDepthLabelUIEventKey, isStory ? "UI_Quest_MainStory" : "UI_Quest_MainTap_Awaken", localize: true);
            // Shows the number of the tab's quests, including quests that are not listed yet.
            _parentWindow.SetLabel("mainquest_top_desc_label", Localization.Format("UI_GuildBattle_Quest", _questSubCardDic.Count));
            _parentWindow.SetLabel("mainQuest_empty_label", isStory ? "Quest_Journal_NoStory" : "Quest_Journal_NoAwakening", localize: true);
            // Must run after the cards exist and before the selection, which looks for a visible
            // card and shows its progress type in the frame.
            UpdateQuestsProgress();
            SelectFirstCardInGrid();
            if (isStory)
                PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterQuest); // may show an advertisement
        }

        protected override void OnSelectQuestCardMain(ListCardQuestMain card, bool isForceUnFold = false)
        {
            base.OnSelectQuestCardMain(card, isForceUnFold);
            // Runs for a tap that folds the card too, so the details stay open for the selected
            // quest.
            _questInfoFrame.Open(card);
        }

        IEnumerable<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> GetSortedGroupQuestPairList()
        {
            // A table that is not loaded gives an empty list, and the page then shows its empty
            // label.
            var tables = DataManager.Instance;
            if (questType != QuestType.Epic)
                return tables.loaderQuestEvent?.sortedGroupQuestPairList ?? [];
            return tables.loaderQuestEpic?.sortedGroupQuestPairList.Where(group => group.Key is EpicQuestData { category: EpicQuestData.Category.Story }) ?? [];
        }

        /// <summary>
        /// Creates a card for each quest, also for those not reached yet; UpdateQuestsProgress
        /// hides these afterwards.
        /// </summary>
        void UpdateQuestCardList()
        {
            DeleteAllQuestCard();
            _beforeQuestTypeForUpdateQuestCardList = questType;
            // Puts the latest quest on top.
            foreach (var (index, (head, others)) in GetSortedGroupQuestPairList().Index().Reverse())
            {
                // Summary and reward steps are left out here, so they count neither as cards nor
                // in the total of objectives.
                List<QuestData> objectives = [.. others.Select(static step => step.questData).Where(IsPossibleSubQuest)];
                var card = AddMainCard();
                // Index runs before Reverse, so numbers follow the table order: three quests
                // appear from top to bottom as 3, 2, 1.
                card.Init(head.questData, number: index + 1, objectives.Count);
                // The sub-cards must be added before the next main card, because cards are
                // appended to the grid in display order.
                objectives.ForEach(row => AddSubCard(card).Init(row));
            }
        }

        void UpdateQuestsProgress()
        {
            var reachedStep = FindSourceQuest();
            // Gets the last completed quest's id. All lower ids are completed too, because ids rise along a quest chain.
            var lastDone = FindLastCompleteQuestData(reachedStep)?.questId ?? 0;
            // With objectives 11, 12 and 13 and lastDone 12, two are marked complete and the card
            // is still progressing. If no quest is completed, lastDone is 0 and cards with higher
            // ids are hidden.
            foreach (var (card, objectives) in _questSubCardDic)
            {
                objectives.ForEach(objective => objective.SetComplete(objective.questData!.questId <= lastDone));
                var done = objectives.Count(objective => objective.questData!.questId <= lastDone);
                // A quest without objectives counts as complete, because 0 equals 0.
                card.SetProgress(done == objectives.Count ? ListCardQuestMain.ProgressType.Complete : ListCardQuestMain.ProgressType.Progressing, done);
                SetListed(card, card.questData!.questId <= lastDone);
            }
            // Must follow the loop, because sub-cards are shown only under a visible, unfolded
            // main card.
            OnChangedFold();
            _parentWindow.SetVisible("mainQuest_empty", !_questMainCards.Any(card => card.IsShow));
            // Opens the frame again to show the new progress. It closes if nothing is selected, as
            // after the list was rebuilt, or if the selected card is hidden.
            if (_selectedQuestMainCard != null && _selectedQuestMainCard.IsShow)
                _questInfoFrame.Open(_selectedQuestMainCard);
            else
                _questInfoFrame.Close();
        }

        Quest? FindSourceQuest() =>
            questType == QuestType.Epic ? QuestManager.Instance.GetSourceQuestForLastEpicQuest() : QuestManager.Instance.GetSourceQuestForLastEventQuest();

        QuestData? FindLastCompleteQuestData(Quest? source) => QuestManager.Instance.GetLastCompletedQuestData(source, Category);

        void SelectFirstCardInGrid()
        {
            // Unfolding is forced because the card may still be unfolded from the last opening,
            // and a toggle would then fold it.
            if (_questMainCards.FirstOrDefault(card => card.IsShow) is { } first)
                OnSelectQuestCardMain(first, isForceUnFold: true);
            ScrollTo(cell: 0);
        }
    }
}
