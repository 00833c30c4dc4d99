/*
 * Keeps both offers of the current trade and draws them. The packet handler calls the setters as
 * replies arrive; they change a Side and then redraw through RefreshSides, which updates the
 * cards, buttons, lock label and inventory. The partner's name and id and the player's role are
 * static, so the request popup and the senders can use them without a window. IsCanTrade with a
 * name checks the two characters and the player's situation, while IsCanTrade without arguments
 * checks the offers.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The offers of both sides, as set by the server's replies.
public partial class PopupTrade
{
    /// <summary>The state of one side. Only the seller has an item, and only the buyer has cash.</summary>
    sealed class Side
    {
        public string? Name;
        public int Level;
        /// <summary>
        /// Holds one item at most, because SetTradeItem replaces the list instead of adding to it.
        /// </summary>
        public List<TradeItem> Items = [];
        public long Cash;
        /// <summary>
        /// IsLock fixes the offer. IsApply confirms the trade, and is lost when a side becomes
        /// locked or both are unlocked.
        /// </summary>
        public bool IsLock, IsApply;
    }

    /// <summary>Maximum distance between the edges of the two characters, in metres.</summary>
    const float Reach = 5;

    public static string YourName = "";
    /// <summary>
    /// Zero means that no trade is open: replies about offers are then ignored, and closing the
    /// window sends no cancel.
    /// </summary>
    public static long YourCharGuId;
    /// <summary>
    /// Stays none until the first offer arrives, which gives one player the role in the packet and
    /// the other the opposite one.
    /// </summary>
    public static eItemTradeType MyTradeType;

    Side seller = new(), buyer = new();

    public static int CommissionRate => Constants?.tradeCommissionRate ?? 0;

    public List<TradeItem> SellerItemList => seller.Items;
    public long BuyerCash => buyer.Cash;

    /// <summary>
    /// Null until the constants are loaded. Callers then fall back to a commission of 0, a minimum
    /// price of 0 and an unlock level of 1.
    /// </summary>
    static ConfigConstant? Constants => DataManager.Instance.loaderConstatant is null ? null : DataManager.Instance.GetConfigConstatant();
    static long MinCashAmount => Constants?.tradeMinCashAmount ?? 0;

    /// <summary>Whether the player can trade with this character now.</summary>
    public static bool IsCanTrade(string name, out string reason)
    {
        var level = Constants?.Tradeunlocklevel ?? 1;
        var refusal = ReasonNotToTrade(name, level);
        reason = refusal is null ? "" : Localization.Format(refusal, level);
        return refusal is null;
    }

    /// <param name="level">the lowest level at which players can trade</param>
    static string? ReasonNotToTrade(string name, int level)
    {
        // Returns the text key of the first check that fails, so the order of the checks decides
        // which reason the player sees.
        var me = ZonePlayer.Instance;
        var partner = ZoneManager.Instance.FindCharacterByName(name);
        // Has to stay ahead of the checks below, which use both characters.
        if (partner == null || me.PC == null)
            return "UI_Trade_Msg7";
        if (me.PCLevel < level)
            return "UI_TradeUnlock_levelinfo_me";
        if (partner.GetCharacterAi().level < level)
            return "UI_TradeUnlock_levelinfo_you";
        // A distance of exactly 5 is still accepted.
        if (me.PC.GetCharacterAi().Distance(partner.GetCharacterAi()) > Reach)
            return "UI_Trade_Msg8";
        if (me.IsBattleState)
            return "UI_Trade_Msg9";
        if (me.IsCollecting())
            return "UI_Trade_Msg10";
        if (partner.IsBattleAniState())
            return "UI_Trade_Msg11";
        if (me.HasAutoPlay())
            return "UI_Trade_Msg12";
        if (me.PC.GetCharacterAi().IsDead())
            return "UI_Trade_Msg13";
        if (partner.GetCharacterAi().IsDead())
            return "UI_Trade_Msg14";
        if (UIManager.IsShown<WindowStorage>())
            return "UI_Trade_Msg15";
        return UIManager.Instance.IsShowAboutGuildAllianceRequestingUIs() ? "UI_Trade_Msg16" : null;
    }

    /// <summary>Whether both sides have made and locked their offers.</summary>
    public bool IsCanTrade() => seller.Items.Count > 0 && buyer.Cash >= MinCashAmount && seller.IsLock && buyer.IsLock;

    [PublicAPI] public bool GetSellerLock() => seller.IsLock;
    [PublicAPI] public bool GetBuyerLock() => buyer.IsLock;
    /// <summary>
    /// A role of none has no side, and counts as not locked.
    /// </summary>
    public bool GetMyLock() => SideOf(MyTradeType)?.IsLock == true;
    public bool IsSelectedItem(eItemTradeType side, int item_mId) => SideOf(side)?.Items.Exists(item => item.item_mId == item_mId) == true;
    public int GetSelectedItemCount(eItemTradeType side) => SideOf(side)?.Items.Count ?? 0;

    /// <summary>
    /// Only stores the values. The packet handler calls SetTradeItem next, which redraws them.
    /// </summary>
    public void SetTradeCharacterInfo(eItemTradeType type, int level, string? name)
    {
        if (SideOf(type) is { } side)
        {
            side.Level = level;
            side.Name = name;
        }
    }

    public void SetTradeItem(eItemTradeType type, TradeItem? item, long cash)
    {
        if (SideOf(type) is { } side)
        {
            // A null item empties the list. The side's lock and confirmation stay, so the packet
            // handler calls Unlock afterwards.
            side.Items = item is null ? [] : [item];
            side.Cash = cash;
        }
        RefreshSides();
    }

    /// <summary>Clears both offers when a player withdraws one. Either player can then become the seller.</summary>
    public void SubTradeItem()
    {
        // Drops the names and levels too, so both name labels stay empty until the next offer.
        Clear();
        RefreshSides();
    }

    public void SetTradeLock(eItemTradeType type)
    {
        // Matches only a side that isn't locked yet, so a repeated lock reply doesn't remove the
        // confirmations.
        if (SideOf(type) is { IsLock: false } side)
        {
            side.IsLock = true;
            // Removes both players' confirmations, which count only after both offers are locked.
            seller.IsApply = false;
            buyer.IsApply = false;
        }
        RefreshSides();
    }

    public void Unlock()
    {
        seller.IsLock = false;
        buyer.IsLock = false;
        seller.IsApply = false;
        buyer.IsApply = false;
        RefreshSides();
    }

    /// <summary>Marks one side as confirmed. Closes the window when both sides have confirmed.</summary>
    public void SetTradeApply(eItemTradeType type)
    {
        SideOf(type)?.IsApply = true;
        RefreshSides();
        if (!seller.IsApply || !buyer.IsApply)
            return;
        End();
        ChatManager.Instance.Announce(Localization.Get("UI_Trade_Msg6"));
    }

    /// <summary>
    /// Null for none, which callers treat as a player without a role.
    /// </summary>
    Side? SideOf(eItemTradeType type) => type switch { eItemTradeType.Seller => seller, eItemTradeType.Buyer => buyer, _ => null };

    /// <summary>
    /// Keeps YourName and YourCharGuId, because the trade goes on after a withdrawal. OnDisableUI
    /// resets those itself.
    /// </summary>
    void Clear()
    {
        seller = new();
        buyer = new();
        MyTradeType = eItemTradeType.none;
    }

    void RefreshSides()
    {
        RefreshSellerInfo();
        RefreshBuyerInfo();
        SetVisible("btn_trade", IsCanTrade());
        SetVisible("btn_trade_disable", !IsCanTrade());
        // Names what the button will do next, so it reads Trade_Unlock while the player's offer is
        // locked.
        SetLabelFromLocalize("lbl_lock", GetMyLock() ? "Trade_Unlock" : "Trade_Lock");
        popupInventoryTrade.Refresh();
    }

    void RefreshSellerInfo() => RefreshSide(eItemTradeType.Seller, "lbl_sellerName", "spr_sellerApply", "obj_sellerGrid");
    void RefreshBuyerInfo() => RefreshSide(eItemTradeType.Buyer, "lbl_buyerName", "spr_buyerApply", "obj_buyerGrid");

    void RefreshSide(eItemTradeType type, string nameKey, string markKey, string gridKey)
    {
        var side = SideOf(type)!;
        // A side without an offer has no name, and gets an empty label instead of "[Lv.0]".
        SetLabel(nameKey, string.IsNullOrEmpty(side.Name) ? "" : $"[Lv.{side.Level}] {side.Name}");
        SetVisible(markKey, side.IsApply);
        // Keeps one card even without an offer, so that the card can show its empty state and take
        // clicks.
        CardGrid.Fill(GetUIEventObjectMust<Grid>(gridKey), count: 1, "ListCardTrade", ListCardTrade.CreateCard, (card, _) =>
        {
            card.slotType = type;
            card.tradeItem = side.Items.FirstOrDefault();
            card.cash = side.Cash;
            card.isTradeLock = side.IsLock;
            card.RefreshInfo();
        });
    }
}
