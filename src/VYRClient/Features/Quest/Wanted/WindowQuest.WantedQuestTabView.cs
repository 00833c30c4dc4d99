/*
 * Fills the journal page for wanted quests from the zone quest table. OnInit creates a side menu
 * button for each zone that has such quests. Choosing one, by click or through the radio group,
 * leads to OnZone, which releases the other buttons and builds the list of that zone again. OnOpen
 * starts this path with the zone of the player's running quest, or else with the first button.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>Journal page with the wanted quests of each zone, which the player accepts at notice boards.</summary>
    public class WindowQuest_WantedQuestTabView(WindowQuest parentWindow) : FoldingTabView<ListCardQuestWanted, ListCardQuestWantedSub>(parentWindow)
    {
        RadioBtnGroup _sideMenuRadioBtnGrp;

        public override string baseUIKey => "wantedTabView";

        /// <summary>
        /// The query runs again on each use. It is empty while the table is not loaded, and leaves
        /// out hidden quests and those without a zone.
        /// </summary>
        static IEnumerable<ZoneQuestData> Rows =>
            (DataManager.Instance.loaderQuestZone?.zoneDataObject ?? []).Where(row => row is { questCategory: eQuestCategory.Zone, categoryZoneID: > 0, isHide: false });

        public override void OnInit()
        {
            var grid = _parentWindow.GetUIEventObjectMust<Grid>("wanted_side_menu_grid");
            Dictionary<int, RadioBtn> buttons = [];
            // Distinct gives one button per zone. A repeated zone would make the Add below throw.
            foreach (var zoneId in Rows.Select(row => row.categoryZoneID).Distinct())
            {
                var button = CreateNew<CardWantedSideMenuZone>()!;
                button.Set(zoneId, () => OnZone(zoneId));
                button.SetUIParent(grid.Object, setAnchor: false);
                button.Show();
                buttons.Add(zoneId, button.radioBtn);
            }
            grid.Reposition();
            _sideMenuRadioBtnGrp = new(buttons);
            InitList("wanted_obj_grid");
        }

        public override bool IsQuestCategoryForUpdateQuest(eQuestCategory category) => category is eQuestCategory.Zone or eQuestCategory.ZoneGuide;

        public override void OnUpdateQuest()
        {
            // Accepting or ending one quest can change the action of the others, so this updates
            // every line. The cards are not created again.
            foreach (var line in _questSubCardDic.Values.SelectMany(lines => lines))
                line.UpdateActionState();
        }

        public override void OnOpen(bool isOpen)
        {
            if (!isOpen)
                return;
            // Apart from the category, these are the conditions of Rows. A quest that fails them
            // has no entry to select.
            if (QuestManager.Instance.FindProgressingOrRewardStepZoneQuest()?.questData is ZoneQuestData { isHide: false, categoryZoneID: > 0 } own)
                SelectOwnQuestMainCard(own);
            else
                OnQuestFilterTabBtn(questFilterIndex: 0);
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterBounty); // may show an advertisement
        }

        public void OnQuestFilterTabBtn(int questFilterIndex)
        {
            // A negative id means that there is no button at this index, so nothing is selected.
            var zoneId = _sideMenuRadioBtnGrp.GetRadioBtnIDByIndex(questFilterIndex);
            if (zoneId >= 0)
                _sideMenuRadioBtnGrp.TakeOn(zoneId);
        }

        void OnZone(int zoneId)
        {
            _sideMenuRadioBtnGrp.TakeOffBtns(zoneId);
            UpdateQuestCardList(zoneId);
        }

        /// <summary>Lists a zone's hunting areas, and below each area the wanted quests of its notice board.</summary>
        void UpdateQuestCardList(int zoneId)
        {
            DeleteAllQuestCard();
            // The first row of an area speaks for the whole area: its notice board, area id and
            // recommended level are used. The index starts at 0, so the first area gets number 1.
            foreach (var (index, first) in Rows.Where(row => row.categoryZoneID == zoneId).DistinctBy(row => row.categoryAreaID).Index())
            {
                var lines = QuestManager.Instance.FindWantedZoneQuestDatasForShowing(first.acceptNpc);
                var card = AddMainCard();
                // The card keeps the ids of its quests, so that SelectOwnQuestMainCard can find it
                // later.
                card.SetFrom(zoneId, first.categoryAreaID, first.categoryRecommendLv, questNumber: index + 1, [.. lines.Select(line => line.defaultId)]);
                lines.ForEach(line => AddSubCard(card).SetFrom(line));
            }
            OnChangedFold();
            ScrollTo(cell: 0);
        }

        void SelectOwnQuestMainCard(ZoneQuestData own)
        {
            // Must come first, because it leads to OnZone, which fills _questMainCards with the
            // areas of this zone.
            _sideMenuRadioBtnGrp.TakeOn(own.categoryZoneID);
            var cards = _questMainCards.ToList();
            var index = cards.FindIndex(card => card.ContainZoneQuestDefaultID(own.defaultId));
            // The quest may be missing from the lines found for its notice board. The zone's list
            // then stays at the top, without a selection.
            if (index < 0)
                return;
            OnSelectQuestCardMain(cards[index], isForceUnFold: true);
            ScrollTo(index);
        }
    }
}
