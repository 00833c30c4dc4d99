/*
 * Builds a card for each wish once, then shows the materials, prize and reward count of the
 * selected one. A click leads through SetSelectItem, which sets selectData, to
 * UpdateMaterialPanel, which redraws what depends on it and resets the number of attempts.
 * Material cards come from a pool and go back to it before each redraw. Refresh reads the records
 * and the inventory again, and runs after server replies and when PopupWishResult closes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the wishes: chances to win an item in exchange for materials.</summary>
public partial class WindowWish : UIWindow
{
    const int NoWish = -1, StuffPoolSize = 6;

    readonly List<ListCardWish> lstCardWishs = [];
    readonly List<ListCardWishStuff> lstCraftStuff = [];
    CardItem currentItem = null!;
    WishData? selectData;
    ListCardWishStuff? selectStuffCard;

    public int npcId { get; private set; }

    static WishManager Wishes => WishManager.instance;

    public static void Open(int zId)
    {
        if (UIManager.Open<WindowWish>() is not { } window)
            return;
        window.SetNPCId(zId);
        // Requests the warehouse's items first, because the window shows their counts when the reply to SendWishInfo arrives.
        ZonePacketHandler.SendGetWareHouseList();
        ZonePacketHandler.SendWishInfo(zId);
    }

    public void SetNPCId(int zid) => npcId = zid;
    public void ClearSelection() => SetSelectItem(NoWish);

    public void SetSelectItem(int index)
    {
        // Compares with card.index rather than the position in the list, because OnInit leaves a
        // gap when a card cannot be created. NoWish matches no card, so it clears the selection.
        selectData = lstCardWishs.Find(card => card.index == index) is { } chosen ? chosen.data : null;
        lstCardWishs.ForEach(card => card.SetSelect(index));
        UpdateMaterialPanel();
    }

    public override void Refresh()
    {
        foreach (var card in lstCardWishs)
        {
            card.Refresh();
            card.SetAlarm(IsCanWish(card.data));
        }
        UpdateMaterialPanel();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PopupTopbar.SetTopBar(Localization.Get("Wish_Main_Name")!, ID, showMenuTab: false, eWebGuideType.Wish, flushMemory: false, deleteOwner: false);
        // Keeps a selection only while the wish has failed attempts on record and is below its
        // reward limit. With 3 failures it stays selected; after a success has reset the count to
        // 0, it is cleared.
        var isUnderWay = selectData is not null && Wishes.RecordOf(selectData) is { wishCount: not 0 } && !Wishes.IsAtLimit(selectData);
        if (!isUnderWay)
            ClearSelection();
        ScrollBack("scroll_tab");
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Leaves the panel as it is. The next OnEnableUI finds no selection and redraws the panel
        // through ClearSelection.
        selectData = null;
    }

    protected override void OnInit()
    {
        isCallShowForNextUIWhenProcessBackBtn = false; // keeps the selection when the back key closes a popup above
        // The pool must be filled before a wish can be selected, because CreateWishStuffCards
        // takes its cards from there.
        CardPool.Create<ListCardWishStuff>(StuffPoolSize, card => card.PushCard());
        var grid = GetUIEventObjectMust<Grid>("grid_level2");
        foreach (var (i, row) in DataManager.Instance.GetWishDataList().Index())
        {
            if (CardGrid.Create<ListCardWish>(grid.Object) is not { } card)
                continue;
            card.data = row;
            card.index = i;
            card.EventSelect = OnSelectWishList;
            card.Object.Name = $"{nameof(ListCardWish)}{i:D2}";
            card.SetSelect(selectedIndex: NoWish);
            card.Show();
            lstCardWishs.Add(card);
        }
        grid.Reposition();
        currentItem = CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!;
        Refresh();
    }

    void ScrollBack(string key)
    {
        if (TryGetUIEventObject<ScrollView>(key, out var scroll))
            scroll.ResetPosition();
    }

    void OnSelectWishList(UICard card)
    {
        // A click on a wish at its reward limit is ignored, and the previous selection stays.
        if (card is ListCardWish { data: { } wish } && !Wishes.IsAtLimit(wish))
            SetSelectItem(card.index);
    }

    void OnSelectWishStuff(UICard card)
    {
        // Deselecting comes first, so that a second click on the same card leaves it selected.
        if (selectStuffCard != null)
            selectStuffCard.Deselect();
        selectStuffCard = (ListCardWishStuff)card;
        selectStuffCard.Select();
    }

    void UpdateMaterialPanel()
    {
        PushAllCraftCard();
        // Must come before CreateWishStuffCards, which passes selectWishCount to the cards. Starts
        // at 1 if an attempt is possible, otherwise at 0, which shows btn_wish_disable.
        SetSelectWishCount(IsWishable() ? 1 : 0);
        foreach (var key in (ReadOnlySpan<string>)["obj_slot", "lbl_wishName", "obj_materials"])
            SetVisible(key, selectData is not null);
        SetVisible("obj_hint", selectData is null);
        if (selectData is not { } wish)
        {
            SetLabel("lbl_desc", "");
            SetLabel("lbl_rewardcount", "");
            return;
        }
        ScrollBack("obj_scrollInfo");
        CreateWishStuffCards(wish);
        if (DataManager.Instance.GetItemData(wish.successItemId) is { } prize)
        {
            SetLabel("lbl_wishName", ItemUtil.GetItemName(prize).Trim());
            SetLabel("lbl_desc", Localization.Get(prize.description) ?? "");
            currentItem.ShowItem(prize, wish.successItemValue);
        }
        var mostRewards = wish.rewardCount; // 0 for no limit
        // With a limit of 3 and 1 reward received, formats Wish_Reward_Count_1 with 1 and 3.
        // Without a record, the label keeps its previous text.
        if (Wishes.RecordOf(wish) is { } record)
            SetLabel("lbl_rewardcount", Localization.Format(mostRewards != 0 ? "Wish_Reward_Count_1" : "Wish_Reward_Count_2", record.rewardCount, mostRewards));
    }

    void CreateWishStuffCards(WishData wish)
    {
        var grid = GetUIEventObjectMust<Grid>("grid_stuff");
        // A material that occurs twice in the recipe gets two cards, and one without item data
        // gets none.
        foreach (var (i, (itemId, count)) in WishManager.RecipeOf(wish).Index())
        {
            if (DataManager.Instance.GetItemData(itemId) is not { } material)
                continue;
            var card = ResourceManager.PopType<ListCardWishStuff>();
            AddChild2(grid.Object, card.Object); // unlike AddChild, takes any object as the parent
            lstCraftStuff.Add(card);
            card.Reset(i, wish.id, material, count, selectWishCount);
            card.EventSelect = OnSelectWishStuff;
            // A card from the pool can still have the highlight of its last use.
            card.Deselect();
            card.Show();
        }
        grid.Reposition();
        ScrollBack("scr_stuff");
    }

    void PushAllCraftCard() => CardPool.PushAll(lstCraftStuff);
}
