using Engine;
using VYRShareLib;

namespace VYRClient;

// The notification dots on the HUD's buttons.
public partial class WidgetHudBtn
{
    const string BadgeText = "N";

    /// <summary>The <c>badgeType</c> of badges with a text.</summary>
    const int WithText = 1;

    /// <summary>Whether the cash shop has new products. False after a visit, until the game restarts.</summary>
    internal static bool HasNewProduct => BMShopManager.instance.IsHaveNew(type: -1, onlyBeforeVisit: true); // -1 for all types

    /// <summary>Updates the notification dots on the buttons of the bag, the cash shop and the menu.</summary>
    public static void RefreshBadgeCard()
    {
        if (UIManager.Find<WidgetHudBtn>() is not { } buttons)
            return;
        buttons.RefreshBadge_Inventory();
        buttons.RefreshBadge_Dashboard_BMShop();
    }

    public void RefreshBadge_Event() => ShowBadge("btn_webevent", WebEventManager.instance.IsCanSomeEvent(), BadgeText);

    public void RefreshBadge_Dashboard_BMShop()
    {
        ShowBadge("btn_bmShop", HasNewProduct, BadgeText);
        RefreshBadge_Dashboard();
    }

    public void RefreshBadge_PopupEventDaily()
    {
        var events = WebEventManager.instance;
        var unclaimedDays = events.IsCanReceiveAttendance7Day(); // returns a number, despite its name
        var isWaiting = events.IsEventPeriod(eEventType.Attendance7daysEvent) && unclaimedDays > 0;
        foreach (var key in (ReadOnlySpan<string>)["obj_reddot_popupevent_daily_open", "obj_reddot_popupevent_daily_btn"])
        {
            if (!TryGetUIEventObject<Widget>(key, out var widget))
                continue;
            if (isWaiting)
                UIBadgeManager.Instance.AddBadge(widget, UIBadgeManager.eBadgePosition.TOP_RIGHT, BadgeText, badgeType: WithText);
            else
                UIBadgeManager.Instance.DeleteBadgeCard(widget);
        }
    }

    public void UpdateBingoReddot()
    {
        var bingo = GameManager.Instance.bingoInfo;
        if (!IsBingoOpen(bingo))
        {
            ShowBadge("btn_bingo", false);
            return;
        }
        var hasNewDice = UpdateBingoReddotByDiceItemGain();
        var unclaimedLines = bingo.rewardConditionCompleteBitFlags & ~bingo.rewardGainBitFlags & GameManager.BingoInfo.AllRewardGotBitFlag;
        ShowBadge("btn_bingo", hasNewDice || unclaimedLines != 0 || bingo.decisionPoint >= bingo.GetBingoDecisionDiceNeedCount());
    }

    static bool IsBingoOpen(GameManager.BingoInfo bingo) => bingo.isBingoTime && !bingo.IsGotAllReward();

    void RefreshBadge_Inventory() => ShowBadge("btn_inventory", AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.ItemGain), BadgeText);

    /// <summary>Shows or hides the notification dot on the menu button.</summary>
    void RefreshBadge_Dashboard() => ShowBadge("btn_dashboard",
        AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.__MAX__) > 0 // __MAX__ counts all kinds
        || AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.None) // None stands for any type
        || HasNewProduct, BadgeText);

    void OnAnnounce(bool isWaiting) => RefreshBadge_Dashboard();

    void ListenToAnnouncements()
    {
        var announce = AnnounceManager.Instance;
        announce.onRefreshAnnounce_Friend += OnAnnounce;
        announce.onRefreshAnnounce_Guild += OnAnnounce;
        announce.onRefreshAnnounce_Mail += OnAnnounce;
        announce.onRefreshAnnounce_Auction += OnAnnounce;
    }

    void StopListeningToAnnouncements()
    {
        if (!AnnounceManager.IsInstall)
            return;
        var announce = AnnounceManager.Instance;
        announce.onRefreshAnnounce_Friend -= OnAnnounce;
        announce.onRefreshAnnounce_Guild -= OnAnnounce;
        announce.onRefreshAnnounce_Mail -= OnAnnounce;
        announce.onRefreshAnnounce_Auction -= OnAnnounce;
    }

    void OnItemEvent(eItemTrigger trigger, int itemId, long count)
    {
        var bingo = GameManager.Instance.bingoInfo;
        if (trigger == eItemTrigger.Get && count > 0 && IsBingoOpen(bingo) && itemId == bingo.GetBingoDiceItemInfo().itemID)
            UpdateBingoReddotByDiceItemGain();
    }

    /// <summary>Shows the bingo button's notification dot if the player has new dice. Otherwise, returns false.</summary>
    bool UpdateBingoReddotByDiceItemGain()
    {
        var inventory = InventoryManager.instance;
        inventory.GetItem_ByItemId(GameManager.Instance.bingoInfo.GetBingoDiceItemInfo().itemID, out var stacks);
        var hasNewDice = stacks.Exists(dice => inventory.IsNewItem(dice.mId));
        if (hasNewDice)
            ShowBadge("btn_bingo", true);
        return hasNewDice;
    }
}
