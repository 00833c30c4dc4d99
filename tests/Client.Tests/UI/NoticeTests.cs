/*
 * Checks the notices that appear over the game and vanish by themselves: toasts, titled notices,
 * quest progress, boss messages and the banner. The tests show messages, let game time pass and
 * look at what is visible or still in the UI list. Some kinds replace their text at once, some
 * stand side by side and others wait in a queue. Further tests check that the back key passes
 * notices by and that AllHide clears them.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class NoticeTests : UIGame
{
    const string Toast = "Hud/PopupHudMessageBox", Titled = "Hud/PopupHudMessageBoxWith", Banner = "Hud/PopupHudMessageGM";

    /// <summary>
    /// Counts notices whose object is active, so one that is in the list but hidden is left out.
    /// </summary>
    static List<T> Shown<T>() where T : UIBase => [.. UI.GetUIList().OfType<T>().Where(ui => ui.Object.ActiveInHierarchy)];

    [Fact]
    public void A_toast_appears_after_its_delay_and_a_new_one_restarts_the_time()
    {
        // Lasts two seconds after a delay of one: hidden at 0.5 seconds, visible at 1.5.
        var box = PopupHudMessageBox.Show("first", 2, 1)!;
        Seconds(0.5f);
        Assert.False(box.GetVisible("obj_panel"));
        Seconds(1);
        Assert.True(box.GetVisible("obj_panel"));
        PopupHudMessageBox.CustomShow("second", 20, VYRShareLib.eFontColor.Red, 2, 0);
        // The first toast would have ended at 3 seconds. It is now 3.3, so the box is still open
        // only because the second message restarted the time.
        Seconds(1.8f);
        Assert.True(UI.IsShow(Toast));
        // The requested size 20 arrives as 30 on the label, one and a half times as large.
        Assert.Equal(("second", 30f), (box.GetLabel("la_msg"), box.GetUIEventObject<Label>("la_msg")!.FontSize));
        Seconds(0.5f);
        Assert.False(UI.IsShow(Toast));
        Assert.Equal(UIAssist.HexToColor("#FBEDE0FF"), box.GetUIEventObject<Label>("la_msg")!.Color);
        PopupHudMessageBox.Show("after one that has faded", 2, 0);
        Seconds(0.5f);
        // The previous toast faded out on this same panel, so its alpha must be back at 1.
        Assert.Equal(1, box.GetUIEventObject<Widget>("obj_panel")!.Alpha);
        // An empty text closes the toast that is showing.
        PopupHudMessageBox.Show("", 2, 0);
        Assert.False(UI.IsShow(Toast));
    }

    [Fact]
    public void Toasts_created_separately_are_shown_together_and_deleted_afterwards()
    {
        for (var i = 1; i <= 3; i++)
            PopupHudMessageBox.ShowByCreate($"{i}", i, 0);
        // An empty text creates no box, so the count stays at three.
        PopupHudMessageBox.ShowByCreate("", 1, 0);
        Frames(2);
        Assert.Equal(3, Shown<PopupHudMessageBox>().Count);
        // The boxes last one, two and three seconds, so two remain after 1.5 seconds and none
        // after 3.5, when they must also have left the UI list.
        Seconds(1.5f);
        Assert.Equal(2, Shown<PopupHudMessageBox>().Count);
        Seconds(2);
        Assert.Empty(UI.GetUIList().OfType<PopupHudMessageBox>());
    }

    [Fact]
    public void The_back_key_ignores_notices_that_have_expired()
    {
        PopupHudMessageBoxWith.Show("Title", "text", 1, isDontClose: false);
        PopUpMessageBox.Show("", "above", PopUpMessageBox.ePopupType.Ok);
        PopupHudMessageGetItem.ShowMsg("a shield", 1, 0);
        Seconds(1.5f);
        Assert.False(UI.IsShow(Titled));
        // The expired notices are passed over, so this one press has to reach the message box.
        Assert.True(UI.OnBtnBack());
        Assert.False(IsBoxShown);
        Assert.False(UI.IsShow("Hud/PopupHudMessageGetItem"));

        var notice = PopupHudMessageBoxWith.Show("Title", "stays", 9, isDontClose: true)!;
        Frames(10);
        Press(notice, "btn_close");
        Assert.True(UI.IsShow(Titled));
        // Showing the same notice again replaces its rule, and the close button works from now on.
        PopupHudMessageBoxWith.Show("Title", "goes", 9, isDontClose: false);
        Press(notice, "btn_close");
        Assert.False(UI.IsShow(Titled));
    }

    [Fact]
    public void The_back_key_closes_the_box_below_the_notices()
    {
        PopUpMessageBox.Show("", "below", PopUpMessageBox.ePopupType.Ok);
        string[] notices =
        [
            "Hud/PopupHudMessageGetItem", Banner, "Manor/PopupHudManorNotice", "Colosseum/PopupColosseumWaveAlarm", "WorldBoss/PopupBossAppearRinnal",
            PopupBossNameEff.Path,
        ];
        // These are opened after the box and lie above it, yet back must skip them and close the
        // box.
        foreach (var path in notices)
            UI.ShowUI(path);
        Assert.True(UI.OnBtnBack());
        Assert.False(IsBoxShown);
        Assert.All(notices, static path => Assert.True(UI.IsShow(path)));
    }

    [Fact]
    public void Quest_progress_messages_are_shown_one_after_the_other()
    {
        PopupHudMessageBoxQuestProgress.Show("one");
        Seconds(0.2f);
        PopupHudMessageBoxQuestProgress.Show("two");
        // At 0.7 seconds "one" still holds the screen and "two" waits; at 1.2 seconds "two" has
        // taken its place.
        Seconds(0.5f);
        Assert.Equal("one", Assert.Single(Shown<PopupHudMessageBoxQuestProgress>()).GetLabel("la_msg"));
        Seconds(0.5f);
        Assert.Equal("two", Assert.Single(Shown<PopupHudMessageBoxQuestProgress>()).GetLabel("la_msg"));
        Seconds(2);
        Assert.Empty(UI.GetUIList().OfType<PopupHudMessageBoxQuestProgress>());
    }

    [Fact]
    public void Opening_a_window_closes_all_notices_but_not_a_box_with_InsistOnAnswer()
    {
        PopUpMessageBox.Show("", "a new connection?", PopUpMessageBox.ePopupType.Ok)!.InsistOnAnswer();
        PopupHudMessageBoxQuestProgress.Show("one");
        PopupHudMessageBoxBoss.Show("a boss", "comes", 5);
        Frames(2);
        PopupHudMessageBox.ShowByCreate("a box of its own", 2, 0);
        Seconds(0.2f);
        UI.AllHide(UIType.Popup, fromUI: null);
        Frames(3);
        // The list of popups must hold this box alone: the notices are removed from it, not just
        // hidden.
        Assert.True(Assert.IsType<PopUpMessageBox>(Assert.Single(UI.GetUIList(UIType.Popup))).IsShow);
    }

    [Fact]
    public void The_banner_shows_every_queued_message_even_after_it_was_hidden()
    {
        // Three messages of one second each share one banner and wait their turn.
        foreach (var text in (string[])["one", "two", "three"])
            PopupHudMessageGM.Show(new GMMsg { msg = text, showTime = 1, fontSize = 30, fontColor = Color.White });
        var banner = UI.GetUI(Banner)!;
        Seconds(0.5f);
        Assert.Equal("one", banner.GetLabel("lbl_msg"));
        Seconds(1);
        Assert.Equal("two", banner.GetLabel("lbl_msg"));
        // Hidden at 1.5 seconds, in the middle of "two". The next Show goes on with "three", so
        // "two" is not repeated and "four" joins the end of the queue.
        banner.Hide();
        PopupHudMessageGM.Show(new GMMsg { msg = "four", showTime = 1 });
        Assert.Equal("three", banner.GetLabel("lbl_msg"));
        Seconds(1.3f);
        Assert.Equal("four", banner.GetLabel("lbl_msg"));
        Seconds(1);
        Assert.False(UI.IsShow(Banner));
    }
}
