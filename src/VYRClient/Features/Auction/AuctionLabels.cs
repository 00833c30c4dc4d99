using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fills the labels that cards and popups of the auction house share.</summary>
public static class AuctionLabels
{
    /// <summary>Splits a price at the decimal point, truncated to two decimals. Uses decimal, because double would turn 0.29 into 0.28.</summary>
    public static (string Whole, string Decimals) Split(double price)
    {
        var cents = (long)((decimal)Math.Clamp(double.IsNaN(price) ? 0 : price, 0, int.MaxValue) * 100);
        return ((cents / 100).ToStringCurrency(), $".{cents % 100:D2}");
    }

    /// <summary>Sets the item's table row, which items from the server lack, and returns the item.</summary>
    public static Item WithRow(this Item item)
    {
        item.itemData = DataManager.Instance.GetItemData(item.itemId);
        return item;
    }

    /// <summary>Whether several pieces of the item can be sold together.</summary>
    public static bool Stacks([NotNullWhen(true)] this Item? item) => item?.itemData is { stackType: eItemStackType.Stackable or eItemStackType.NotCombine };

    /// <summary>Whether buyers see the item's prices with decimals in the listings.</summary>
    public static bool HasFractionalUnitPrice(this Item? item) => item?.itemData?.stackType == eItemStackType.Stackable;

    /// <summary>Shows a price. The decimals have their own label, whose key ends in "_d".</summary>
    public static void SetPrice(this UIBase ui, string key, double price, bool hasDecimals = true)
    {
        var (whole, decimals) = Split(price);
        ui.SetLabel(key, whole);
        ui.SetLabel($"{key}_d", hasDecimals ? decimals : "");
    }

    /// <summary>Shows an item's market prices in the labels of the UI fragment "auction_market".</summary>
    /// <param name="suffix">end of the labels' keys</param>
    /// <param name="days">number of days that the prices cover</param>
    /// <param name="auctionOpenIdx">opening day of the auction house as yyyyMMdd; the shown period does not begin before it</param>
    public static void SetMarketPrices(this UIBase ui, string suffix, AuctionPriceInfo info, int days, int auctionOpenIdx, bool hasDecimals)
    {
        var period = AuctionManager.MakeStorageDateToString(info.dateIdx, days, auctionOpenIdx);
        ui.SetLabel($"lbl_selldate{suffix}", period.Length > 0 ? period : "~");
        ui.SetLabel($"lbl_sellprice_tradecount{suffix}", Localization.Format("UIAuctionnumber", info.count));
        ui.SetPrice($"lbl_sellprice_min{suffix}", info.minPrice, hasDecimals);
        ui.SetPrice($"lbl_sellprice_max{suffix}", info.maxPrice, hasDecimals);
        ui.SetPrice($"lbl_sellprice_avg{suffix}", info.avgPrice, hasDecimals: true); // an average is rarely a whole number
    }

    /// <summary>Shows an item's name, stats and description, and warnings if the player can't use it, in the UI fragment "auction_sheet".</summary>
    /// <param name="suffix">suffix of most UI keys, such as "5" in "lbl_itemname5"; can be empty</param>
    public static void SetItemSheet(this UIBase ui, string suffix, CardItem card, Item? item, long count)
    {
        var row = item?.itemData;
        card.ShowItem(row, item.Stacks() ? count : 0); // 0 shows no number
        ui.SetLabel($"lbl_itemname{suffix}", item is null ? "" : ItemUtil.GetItemName(item).Trim());
        var warnings = row is null ? "" : ItemUtil.Joined(ItemUtil.GetClassWarning(row), "\n", ItemUtil.GetLevelWarning(row));
        var stats = ItemUtil.GetItemDesc(row, item, isShowGrade: true, isShowStat: true, isShowItemDesc: false, isShowItemSkill: true, isShowReforge: true);
        ui.SetLabel($"lbl_itemstat{suffix}", item is null ? Localization.Get("UIAuctionSaleitemchoice") : ItemUtil.Joined(warnings, "\n", stats));
        ui.SetLabel($"lbl_itemdesc{suffix}", item is null ? "" : ItemUtil.GetItemDesc(row, item,
            isShowGrade: false, isShowStat: false, isShowItemDesc: true, isShowItemSkill: false, isShowReforge: false).Trim());
        var isMyth = row is { itemSkill: > 0 } && row.IsMythGradeWeapon();
        ui.SetVisible("obj_item_desc_skillicon", isMyth);
        if (isMyth)
        {
            ui.SetLabel("lbl_item_desc_skill_icontext", ItemUtil.GetMythGradeItemTooltip(item!.mythOpt));
            if (ItemUtil.GetMythSkillIconPath(row!, item.mythOpt) is { } icon)
                ui.SetTexture("tex_desc_skill", icon);
        }
        ui.GetUIEventObjectMust<Table>("tbl_option").Reposition();
        ui.GetUIEventObjectMust<ScrollView>($"obj_itemstat_scroll{suffix}").ResetPosition();
    }

    public static void ShowMythSkill(this UIBase ui, Item? item)
    {
        if (item?.itemData is { } row)
            PopupMythSkillIconTooltip.ShowAt(ui.GetUIEventObject("tex_desc_skill")!.Object, row.itemSkill, item.mythOpt);
    }

    /// <summary>Shows the button if <paramref name="isReady"/>, otherwise its disabled version, whose key ends in "_disable".</summary>
    public static void SetReady(this UIBase ui, string key, bool isReady)
    {
        ui.SetVisible(key, isReady);
        ui.SetVisible($"{key}_disable", !isReady);
    }

    public static bool IsClickWhileUnlocked(this UIEventType type) => type == UIEventType.Click && !UIManager.Instance.IsLockStack();
}
