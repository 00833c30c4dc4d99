/*
 * Fills the costume window's shared grid with the player's equipped and carried items, and passes
 * clicks on cards to the open view. A view calls Reset, sets the filter and the two callbacks, and
 * then calls SetTab, which runs OnSetTab to filter, sort and draw the list. The view's slots
 * report their items through SetCheckItem and SetUncheckItem. These change only _checkedItems and
 * the name line, so the marks on the cards follow when UpdateAllItemCard runs.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowCostumeFactory
{
    /// <summary>The player's costumes in a grid. The open view sets the filter and the click handler.</summary>
    sealed class InventoryFrame
    {
        public enum TabID { All, Rare, Epic, Hero, Legend }

        /// <summary>
        /// All has no entry here, so IsListed must test for it before the lookup. A further tab
        /// without an entry would throw there.
        /// </summary>
        static readonly Dictionary<TabID, eItemGrade> _tabID_itemRankDic = new()
        {
            [TabID.Rare] = eItemGrade.Rare, [TabID.Epic] = eItemGrade.Epic, [TabID.Hero] = eItemGrade.Hero, [TabID.Legend] = eItemGrade.Legend,
        };

        readonly WindowCostumeFactory _parent;

        /// <summary>Items in the open view's slots, in the order in which they were added.</summary>
        readonly List<Item> _checkedItems = [];

        public Action<CardItem>? onSelectItem, onUpdateItem;
        public Predicate<Item>? itemFilter;

        public InventoryFrame(WindowCostumeFactory parent)
        {
            _parent = parent;
            foreach (var tab in Enum.GetValues<TabID>())
                parent.OnToggleOn(GetTabBtnUIKey(tab), () => OnSetTab(tab));
        }

        public TabID curTabID { get; private set; }

        /// <summary>Whether <see cref="RefreshTab"/> is selecting an item. No warning about an enchanted costume is shown then.</summary>
        public bool silentSelectItemMode { get; private set; }

        List<CardItem> Cards => GetCards<CardItem>(GetGrid());

        public void Reset()
        {
            itemFilter = null;
            onSelectItem = null;
            onUpdateItem = null;
            _checkedItems.Clear();
        }

        public void SetTab(TabID tabID)
        {
            // Switches the button without its event, so that the list is filled once, by the call
            // below.
            _parent.GetUIEventObjectMust<Toggle>(GetTabBtnUIKey(tabID)).Set(true, notify: false);
            OnSetTab(tabID);
        }

        /// <summary>Refreshes the list, and selects the target even if the open tab does not list it.</summary>
        public void RefreshTab(Item? selectTargetItem)
        {
            // Kept because SetTab(TabID.All) overwrites curTabID.
            var shown = curTabID;
            if (selectTargetItem is not null)
            {
                // SelectItem finds only items that have a card in the grid, so the unrestricted
                // tab must be filled first.
                SetTab(TabID.All);
                SelectItem(selectTargetItem, silentMode: true);
            }
            // Shows the previous tab again. The item stays selected, even if this tab does not list it.
            SetTab(shown);
        }

        public void SelectItem(Item? item, bool silentMode)
        {
            // Compares references, so the caller must pass the same instance that the bags hold.
            // An item that the tab does not list changes nothing.
            var card = Cards.Find(card => ReferenceEquals(card.item, item));
            if (card == null)
                return;
            // In silent mode, EventSelect does not warn about an enchanted costume.
            silentSelectItemMode = silentMode;
            card.EventSelect?.Invoke(card);
            silentSelectItemMode = false;
            card.RestrictWithinScrollViewBounds();
        }

        public void UpdateAllItemCard() => Cards.ForEach(UpdateItemCard);

        public void SetCheckItem(Item item)
        {
            _checkedItems.Add(item);
            ShowCheckedItemInfo();
        }

        public void SetUncheckItem(Item item)
        {
            _checkedItems.RemoveAll(other => ReferenceEquals(other, item));
            ShowCheckedItemInfo();
        }

        /// <summary>
        /// Tabs count from 0 and keys from 1: All gives obj_subtab1 and Legend gives obj_subtab5.
        /// </summary>
        static string GetTabBtnUIKey(TabID tabID) => $"obj_subtab{(int)tabID + 1}";
        Grid GetGrid() => _parent.GetUIEventObjectMust<Grid>("obj_grid");

        void OnSetTab(TabID tabID)
        {
            curTabID = tabID;
            // Equipped items come first, and an mId found in both bags is listed once.
            var owned = Bags.GetInventory(eInventoryType.Equip).Values.Concat(Bags.GetInventory(eInventoryType.Backpack).Values).DistinctBy(item => item.mId);
            // Negated keys sort downwards, and mId settles ties. Rank 4 with enchantNum 2 gives
            // (-4, -2) and precedes rank 4 with 0, which precedes rank 3 with 9.
            var items = owned.Where(IsListed).OrderBy(item => (-item.itemData!.itemRank, -item.itemData.enchantNum, -item.itemId, item.mId)).ToList();
            CardGrid.Fill(GetGrid(), items, parent => CardItem.CreateItemCard(parent)!, (card, item) =>
            {
                // Must come first, because UpdateItemCard reads the card's item.
                card.ShowItem(item);
                card.EventSelect = _ => onSelectItem?.Invoke(card);
                UpdateItemCard(card);
            });
            _parent.GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
            _parent.SetVisible("obj_empty", items.Count == 0);
            ShowCheckedItemInfo();
        }

        bool IsListed(Item item)
        {
            // The row is checked before the filter runs, because the views' filter reads itemData.
            // Without a filter the comparison gives false, and the item passes.
            if (item.itemData is not { } row || itemFilter?.Invoke(item) == false)
                return false;
            return curTabID == TabID.All || row.itemRank == (int)_tabID_itemRankDic[curTabID];
        }

        void UpdateItemCard(CardItem itemCard)
        {
            itemCard.SetCheck(_checkedItems.Exists(item => ReferenceEquals(item, itemCard.item)));
            itemCard.SetEquip(itemCard.item is { } shown && Bags.IsEquipedItem(shown.mId));
            onUpdateItem?.Invoke(itemCard);
        }

        void ShowCheckedItemInfo()
        {
            _parent.SetVisible("obj_itemSimpleInfo", _checkedItems.Count > 0);
            // Names the item added last. When that one is taken out, the name of the one before it
            // returns.
            _parent.SetLabel("lbl_simpleItemName", ItemUtil.GetItemName(_checkedItems.LastOrDefault()));
        }
    }
}
