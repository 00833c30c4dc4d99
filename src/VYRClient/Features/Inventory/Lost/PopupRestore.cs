/*
 * Builds one card per entry of the lost-items bag and sends the chosen entry to the server for
 * restoration. Refresh rebuilds the cards and clears the selection; clicking a card selects it and
 * decides through IsCanRestore which restore button shows. The restore button then checks the
 * price against the wallet and opens a price popup, whose confirmation leads to ResultRestore. The
 * methods share restoreCards and selectedCard, and the bag itself is changed here only when an
 * expired entry is dropped.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets the player buy back items and experience lost at deaths, one entry at a time.</summary>
public class PopupRestore : UIPopup1
{
    List<ListCardRestore> restoreCards = [];
    /// <summary>
    /// Null after each rebuild and after a request was sent. It can also be a card whose entry was
    /// refused.
    /// </summary>
    ListCardRestore? selectedCard;

    /// <summary>Actor id of the NPC who restores items.</summary>
    public int npczid { get; set; }

    static Dictionary<int, Item> Losses => InventoryManager.instance.GetInventory(eInventoryType.PKDropBag);
    Grid Grid => GetUIEventObjectMust<Grid>("obj_grid");

    /// <summary>Scrolls to the first card of an item, and returns the card.</summary>
    public ListCardRestore? GetRestoreItemCardAndShowInScrollView(int itemID)
    {
        // Cards are filled in order of expiry, so of two entries with the same item id the one
        // that expires sooner is found.
        var index = restoreCards.FindIndex(card => card.item?.itemId == itemID);
        if (index < 0)
            return null;
        SetBeginGridCellForShow(index);
        return restoreCards[index];
    }

    public void SetBeginGridCellForShow(int index) => GetUIEventObjectMust<ScrollView>("obj_scroll").SetBeginGridCellForShow(index);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIUtil.HideOthers(this);
    }

    public override void Refresh()
    {
        if (IsShow)
            RefreshRestoreInfo();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
        else if (key == "btn_currencyChange" && selectedCard != null)
            selectedCard.ToggleCurrency();
        else if (key == "btn_restore")
            OnBtnRestore();
    }

    /// <summary>Whether an entry can be restored. If not, shows the reason. Removes an expired entry.</summary>
    static bool IsCanRestore(Item? entry)
    {
        if (entry?.itemData is not { } row)
            return Refuse("UIItemRestoreSelect");
        // Experience takes no place in the backpack, so a full backpack blocks only items.
        if (!row.IsExp() && !InventoryManager.instance.IsEnoughBackPackSpace())
            return Refuse("UIInventoryInsufficient1");
        if (entry.expireDate >= GameManager.Instance.GetServerLocalTime())
            return true;
        // The entry's own count reaches the stored count, so RemoveItem deletes the whole entry
        // instead of reducing it.
        InventoryManager.instance.RemoveItem(entry.mId, entry.count, eInventoryType.PKDropBag, isUpdateInventory: true);
        return Refuse("UIItemRestoreFailToTimeOff1");

        static bool Refuse(string reasonKey)
        {
            Toast.Say(reasonKey);
            return false;
        }
    }

    void RefreshRestoreInfo()
    {
        // Shows or hides the HUD's button for lost items.
        WidgetHudCharacterStatus.RefreshDropStatic();
        // Runs before the rebuild, so that selectedCard can't keep pointing to an entry that has
        // left the bag.
        Select(card: null, canRestore: false);
        MakeRestoreScrollList([.. Losses.Values.OrderBy(entry => entry.expireDate)]);
    }

    void MakeRestoreScrollList(List<Item> restoreList)
    {
        restoreCards = CardGrid.Fill(Grid, restoreList.Count, "RestoreCard", ListCardRestore.CreateListCardRestore, (card, i) =>
        {
            // The setter redraws the card and restarts its countdown.
            card.item = restoreList[i];
            card.EventSelect = OnSelectRestoreCard;
        });
        CardGrid.ResetScroll(Grid);
        SetVisible("obj_nothing", restoreList.Count == 0);
    }

    void OnSelectRestoreCard(UICard card)
    {
        var restoreCard = (ListCardRestore)card;
        // A refused card is selected too, so its currency can still be switched; only the restore
        // button is withheld.
        Select(restoreCard, IsCanRestore(restoreCard.item));
    }

    void Select(ListCardRestore? card, bool canRestore)
    {
        selectedCard = card;
        // With null no card matches, so all highlights go out.
        restoreCards.ForEach(other => other.SetSelect(other == card));
        SetVisible("btn_restore", canRestore);
        SetVisible("btn_restore_disable", !canRestore);
    }

    void OnBtnRestore()
    {
        if (selectedCard == null || selectedCard.item is not { itemData: { } row } entry)
        {
            Toast.Say("UIItemRestoreSelect");
            return;
        }
        var currency = selectedCard.currencyType;
        var freeRestorations = DungeonManager.Instance.GetMyTicket().expRestoreCount;
        var isCash = currency == eCurrencyType.Cash;
        // Gives 0 for experience while free restorations are left, so an empty wallet passes the
        // next check. A price equal to the balance passes too: 500 with 500 gold.
        var price = selectedCard.PriceIn(currency);
        if (price > (isCash ? Wallet.Cash : Wallet.Gold))
        {
            Toast.Say(isCash ? "UIItemRestoreNotEnoughDia" : "UIItemRestoreNotEnoughGold");
            return;
        }
        var priceType = isCash ? PopUpPrice.ePriceType.Cash : PopUpPrice.ePriceType.Gold;
        // Requests the restoration after the player has confirmed the price.
        var restore = ConfirmDialog.WhenPaid(() => ResultRestore(entry, currency));
        if (row.IsExp())
            PopUpPrice.ShowEXPRestorePopup(Localization.Get("UIItemRestoreMsgExpRestoreText")!,
                Localization.Format("UIItemRestoreNotice", freeRestorations, DataManager.Instance.GetConfigConstatant().expRestoreCount), priceType, restore, price.ToStringCurrency(), entry);
        else
            PopUpPrice.ShowOne(Localization.Get("UIItemRestoreMsgItemRestoreText")!, Localization.Get("UIItemRestoreConfirm"), priceType, restore, price.ToStringCurrency(), entry);
    }

    /// <summary>Requests to restore an entry, unless it was removed while the price popup was open.</summary>
    void ResultRestore(Item entry, eCurrencyType currency)
    {
        // Looks up the id rather than the object, so an entry that was reloaded under the same id
        // still counts as present.
        if (!Losses.ContainsKey(entry.mId))
        {
            Toast.Say("UIItemRestoreFailToTimeOff1");
            return;
        }
        ZonePacketHandler.SendItemRestore([new TargetItem(entry) { slotType = eInventoryType.PKDropBag }], currency, npczid);
        // The entry stays in the bag here. Clearing the selection makes another click ask for a
        // selection instead of sending the request twice.
        Select(card: null, canRestore: false);
    }
}
