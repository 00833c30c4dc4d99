/*
 * Checks the services around an account from inside a zone: help pages, coupons, refund state,
 * account deletion, captcha and event tracking. Tests of pages, coupons and tracking start with
 * EnterWithPlatform, because they go through the platform manager or its popups. The others need
 * only Enter and work with packets, either letting the local server answer or handing the client
 * an answer with Receive. Results are read from toasts, popups, log lines and the player's data.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Opens help pages, redeems coupons and uses account services in a zone, without a network.</summary>
public sealed class DesktopServiceTests : ZoneGame
{
    static PlatformManager Platform => PlatformManager.Instance;

    void EnterWithPlatform()
    {
        Enter();
        Platform.Initialize();
        Frames(10);
    }

    [Fact]
    public void Every_help_page_in_the_tables_opens_and_unknown_addresses_are_refused()
    {
        EnterWithPlatform();
        var tables = Path.Combine(LooseContent.Find()!, "tables", "GameData");
        // Splitting at the quotes yields the strings of the JSON files without parsing them. Pages
        // added to a table later are thus covered too.
        var addresses = Directory.GetFiles(tables, "Web*Table.json").SelectMany(file => File.ReadAllText(file).Split('"')).Where(text => text.Contains(PopupPage.OwnHost)).ToList();
        // Without an address the loop below would pass without testing anything.
        Assert.NotEmpty(addresses);
        foreach (var address in addresses)
        {
            Platform.ShowWebView("title", address);
            Frames(2);
            var text = UI.GetUI(PopupPage.Path)!.GetLabel("lbl_text");
            // Only pages about chances may contain a percent sign, and they must have one. A brace
            // would be a placeholder that was never filled in.
            var showsChances = address.Contains("chances") || address.EndsWith("probability");
            Assert.True(text is not null && !text.Contains('{') && text.Contains('%') == showsChances, $"{address}: {text}");
            UI.OnBtnBack();
            Assert.False(UI.IsShow(PopupPage.Path));
        }
        // The first address has the right host but no such page, the second is a local file. Both
        // carry a token that must not reach the log.
        Platform.ShowWebView("title", $"https://{PopupPage.OwnHost}/guide/nothing?token=secret");
        Platform.ShowWebView("title", "file:///etc/passwd?token=secret");
        Frames(2);
        Assert.Equal(Localization.Get("UIsystemMsgNotFindGuideInfo"), ToastMessage);
        Assert.DoesNotContain(Lines, line => line.Contains("secret"));
    }

    [Fact]
    public void The_customer_centre_shows_the_character_name()
    {
        EnterWithPlatform();
        Platform.ShowPlatformPlate(callback: null, ZonePlayer.Instance.PCName);
        Frames(2);
        Assert.Contains($"{Localization.Get("Page_support_ChracterName")}[-]   {ZonePlayer.Instance.PCName}", UI.GetUI(PopupPage.Path)!.GetLabel("lbl_text"));
    }

    [Fact]
    public void A_coupon_can_be_redeemed_once_before_it_expires()
    {
        // Added before entering, with an expiry one day in the past, so that it is known but no
        // longer valid.
        Servers.Options.Coupons.Add(new Coupon("OLD", 101, Servers.Clock.LocalNow.AddDays(-1)));
        EnterWithPlatform();
        var letters = Player.Character.Letters.Count;
        // The codes run in this order because the third depends on the second: case and the
        // trailing space are ignored, so STARHOLLOW counts as the coupon already used.
        foreach (var (code, answer) in ((string, string)[])[("nothing", "Error1"), ("starhollow ", "Success"), ("STARHOLLOW", "Error2"), ("OLD", "Error3")])
        {
            ZonePacketHandler.SendPlatformCouponUse(code);
            Frames(10);
            Assert.Equal(Localization.Get("UI_Setting_info_Coupon_" + answer), ToastMessage);
        }
        // The expired coupon has the same reward, 101, so letters from more than the one valid use
        // would break this sum.
        Assert.Equal(letters + Goods.Reward(Player, 101).Count, Player.Character.Letters.Count);
    }

    [Fact]
    public void The_client_stores_that_the_account_is_restricted_after_a_refund()
    {
        Enter();
        Receive(new SC_Zone_Refund_Info { refundState = eRefundCashState.RestrictionUser });
        Assert.Equal(eRefundCashState.RestrictionUser, AccountInfo.Instance.refundState);
    }

    [Fact]
    public void A_lost_connection_is_restored_after_a_refused_account_deletion()
    {
        Enter();
        Pipe.IsDeaf = true;
        ZonePacketHandler.SendAccountWithdraw(GameManager.UserLoginID);
        // The refusal is handed to the client directly. It must clear the state of a pending
        // deletion, or the cut below would not lead to a new connection.
        Receive(new SC_AccountWithdraw { result = eCommonResult.InvalidArgument });
        Pipe.IsDeaf = false;
        // Counted before the cut, so that the wait ends only with a new connection.
        var connects = Pipe.Connects.Count;
        Pipe.Cut();
        Click("btn_ok2");
        Until(() => Pipe.Connects.Count > connects);
        Seconds(2);
        Assert.False(IsBoxShown);
    }

    /// <summary>
    /// Here the server itself accepts the deletion. The back key must act like confirming the
    /// notice, which leads to the restarting scene.
    /// </summary>
    [Fact]
    public void The_back_key_on_the_notice_of_a_deleted_account_restarts_the_game()
    {
        Enter();
        ZonePacketHandler.SendAccountWithdraw(GameManager.UserLoginID);
        Until(() => IsBoxShown);
        Seconds(1);
        UI.OnBtnBack();
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Fact]
    public void A_captcha_request_returns_control_to_the_player()
    {
        Enter();
        Pipe.IsDeaf = true;
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        // Asking to leave takes control away at once, so a refusal has to give it back or the
        // player would be stuck.
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
        Receive(new SC_ZoneLeave { result = eCommonResult.RequestReCaptha });
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.Equal(Localization.Get("Result_RequestReCaptha"), ToastMessage);
    }

    [Fact]
    public void A_repeated_progress_event_is_logged_once_but_tracked_every_time()
    {
        var tracked = new List<object>();
        var log = new List<string>();
        EnterWithPlatform();
        Platform.SetLogger(log.Add);
        // Replaces the native call and keeps only the arguments of tracking events, which shows
        // what would have been sent.
        QXAds.CallNative = (_, method, arguments) => tracked.AddRange(method == "trackingEvent" ? arguments : []);
        Platform.EventTracking(ThirdPartySymbols._FUNNEL_Level5);
        Platform.EventTracking(ThirdPartySymbols._FUNNEL_Level5);
        Platform.CallPlacement(ThirdPartySymbols._PLACE_GuestLogin);
        Frames(2);
        // The hook is static, so it would stay in place for later tests if it were not cleared.
        QXAds.CallNative = null;
        Assert.Equal(["04_Level5", "04_Level5"], tracked);
        Assert.Single(Lines, line => line.Contains(ThirdPartySymbols._FUNNEL_Level5));
        Assert.Contains(log, line => line.EndsWith(ThirdPartySymbols._PLACE_SelectCharacter));
    }
}
