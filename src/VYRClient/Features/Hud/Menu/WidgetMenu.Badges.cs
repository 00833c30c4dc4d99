/*
 * Sets the notification dots from the state of the alarm, announcement, skill, shop, event and
 * boss managers. RefreshBadge reads the current state in one pass, while the handlers registered
 * with AnnounceManager update single dots when an announcement changes. Both paths end in the
 * ShowBadge overloads. The static methods look up the menu first and do nothing when there is
 * none. Registration must be paired with StopListeningToAnnouncements.
 */
using VYRShareLib;

namespace VYRClient;

// The notification dots on the menu's buttons.
public partial class WidgetMenu
{
    /// <summary>Whether there is guild news, an application to the guild or a completed guild mission.</summary>
    static bool HasGuildNews => AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Guild) > 0
        || AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.GuildApproval) > 0
        || AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.GuildMission);

    public static void RefreshBadgeCard()
    {
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.RefreshBadge();
    }

    public static void UpdateWorldBossReddot()
    {
        // One living boss is enough for the dot; an empty list hides it.
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.ShowWorldBossReddot(GameManager.Instance.bossStatusBoardList.Exists(static boss => boss.isAlive));
    }

    public void ShowWorldBossReddot(bool show) => ShowBadge(BtnWorldBossUIEventKey, show);

    public void ShowBadge(string key, bool show) => ShowBadge(key, show, "N");

    /// <summary>
    /// The count only decides whether the dot shows: 1 and 5 look the same, 0 hides it.
    /// </summary>
    public void ShowBadge(string key, int count) => ShowBadge(key, count > 0);

    /// <summary>
    /// Leaves out the world boss dot, which UpdateWorldBossReddot sets from the boss list.
    /// </summary>
    public void RefreshBadge()
    {
        var announce = AnnounceManager.Instance;
        ShowBadge("btn_inven", AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.ItemGain));
        UpdateBtnSkillReddot();
        RefreshQuestBtnBadge();
        ShowBadge("btn_guild", HasGuildNews);
        ShowBadge("btn_mail", announce.GetAnnounce(eZoneContentsNotifyType.Mail));
        ShowBadge("btn_friend", announce.GetAnnounce(eZoneContentsNotifyType.Friend));
        ShowBadge("btn_auction", announce.GetAnnounce(eZoneContentsNotifyType.Auction));
        UpdateBtnBmShopBadge();
        RefreshEventBtnBadge();
        RefreshCollectionBtnBadge();
    }

    public void RefreshQuestBtnBadge() => ShowBadge("btn_quest", AlarmManager.instance.HasQuestAlarmForBadge());

    public void UpdateBtnSkillReddot() => ShowBadge("btn_skill", SkillManager.instance.skillGainableReddots.Count);

    public void RefreshCollectionBtnBadge() => ShowBadge("btn_collection", AlarmManager.instance.HasCollectionAlarmForBadge());

    public void UpdateBtnBmShopBadge() => ShowBadge("btn_bmShop", WidgetHudBtn.HasNewProduct);

    public void RefreshEventBtnBadge() => ShowBadge("btn_event", WebEventManager.instance.IsCanSomeEvent());

    void RefreshBadge_Dashboard_Friend(bool show) => ShowBadge("btn_friend", show);

    void RefreshBadge_Dashboard_Mail(bool show) => ShowBadge("btn_mail", show);

    void RefreshBadge_Dashboard_Auction(bool show) => ShowBadge("btn_auction", show);

    /// <summary>
    /// The event's flag can't hide the dot on its own, because the button stands for several
    /// sources. With show false and one application waiting, HasGuildNews keeps it visible.
    /// </summary>
    void RefreshBadge_Dashboard_Guild(bool show) => ShowBadge("btn_guild", show || HasGuildNews);

    /// <summary>
    /// The manager's events hold references to this menu from here on. Run it once per menu: a
    /// second run would call each handler twice, and a single removal would leave one behind.
    /// </summary>
    void RegisterBadgeFunction()
    {
        var announce = AnnounceManager.Instance;
        announce.onRefreshAnnounce_Friend += RefreshBadge_Dashboard_Friend;
        announce.onRefreshAnnounce_Guild += RefreshBadge_Dashboard_Guild;
        announce.onRefreshAnnounce_Mail += RefreshBadge_Dashboard_Mail;
        announce.onRefreshAnnounce_Auction += RefreshBadge_Dashboard_Auction;
    }

    void StopListeningToAnnouncements()
    {
        // The menu may be destroyed when no manager is installed; Instance is not touched then.
        if (!AnnounceManager.IsInstall)
            return;
        var announce = AnnounceManager.Instance;
        announce.onRefreshAnnounce_Friend -= RefreshBadge_Dashboard_Friend;
        announce.onRefreshAnnounce_Guild -= RefreshBadge_Dashboard_Guild;
        announce.onRefreshAnnounce_Mail -= RefreshBadge_Dashboard_Mail;
        announce.onRefreshAnnounce_Auction -= RefreshBadge_Dashboard_Auction;
    }
}
