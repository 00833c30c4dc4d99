/*
 * Tests the ready-made popups: questions that queue up, a body that grows with its cards, a result
 * popup with a countdown, and price popups. Each popup gets a callback that writes to _answers, so
 * the order and kind of the answers can be compared at the end. Time passes only through Frames
 * and Seconds, which the tests call between presses to let a popup appear, count down or make way
 * for the next.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ResultProbe : PopupCommonResult
{
    public bool IsTimeUp { get; private set; }

    /// <summary>
    /// Only notes that the countdown ran out. The popup has to stay open afterwards, because the
    /// test still presses btn_ok1.
    /// </summary>
    public override void TimeIsUp() => IsTimeUp = true;
}

public sealed class CommonPopupTests : UIGame
{
    readonly List<string> _answers = [];

    /// <summary>Removes tables that earlier tests have left, because they lack the rows of the items here.</summary>
    public CommonPopupTests() => DataManager.Uninstall();

    /// <summary>
    /// The answer is logged with the question's text, as in "one Ok", which shows which popup
    /// answered as well as how.
    /// </summary>
    void Ask(string text) =>
        PopupTalkAsking.CreateAskingUI(new NPCTalkTriggerData { message = text }, (result, _) => _answers.Add($"{text} {result}"));

    /// <summary>
    /// Single throws when no popup or more than one has this title, so questions that are open
    /// together need different texts.
    /// </summary>
    static PopupTalkAsking Popup(string text) => UI.GetUIList().OfType<PopupTalkAsking>().Single(popup => popup.GetLabel("lbl_title") == text);

    static bool IsInView(string text) => Popup(text).GetUIEventObject<Widget>("lbl_title")!.IsVisible;

    [Fact]
    public void Questions_come_into_view_one_after_the_other()
    {
        // A point beside the popup, pressed twice. Two frames after "one" is asked the press is
        // ignored; a second after "four" comes up it counts as Cancel.
        var beside = new System.Numerics.Vector2(3, 3);
        foreach (var text in (string[])["one", "two", "three", "four"])
            Ask(text);
        Frames(2);
        Press(beside); // a late click, meant for the dialogue before the question, must not answer it
        Seconds(1);
        Assert.True(IsInView("one"));
        Assert.False(IsInView("two"));
        Assert.False(IsInView("three"));
        Press(Popup("one"), "btn_accept");
        Seconds(1);
        Assert.True(IsInView("two"));
        Assert.False(IsInView("three"));
        // The back button answers the question in view with Cancel and leaves the waiting ones
        // alone.
        Assert.True(UI.OnBtnBack());
        Seconds(1);
        Assert.True(IsInView("three"));
        Press(Popup("three"), "btn_cancel");
        Seconds(1);
        Press(beside);
        Assert.Equal(["one Ok", "two Cancel", "three Cancel", "four Cancel"], _answers);
        Assert.Empty(UI.GetUIList().OfType<PopUpCommon>());
    }

    [Fact]
    public void The_body_of_a_popup_is_as_high_as_its_cards()
    {
        Ask("one");
        var popup = Popup("one");
        popup.AddCard(eCommonPopUpType.Text);
        popup.AddCard(eCommonPopUpType.Item);
        // A request that yields no card returns null and adds neither height nor divider: the two
        // real cards alone account for 600 and 2.
        Assert.Null(popup.AddCard(eCommonPopUpType.None));
        Assert.Null(popup.AddCard<CommonCard>());
        popup.Show();
        var body = popup.GetUIEventObject<Widget>("obj_contentBg")!;
        var dividers = popup.GetUIEventObject<Grid>("grd_devide")!.Transform.Children.Count(child => child.Object.Active);
        Assert.Equal((600f, 2), (body.Height, dividers));
        popup.Clear();
        // The height of a body without cards. The two cards had added 400 to it.
        Assert.Equal(200, body.Height);
        popup.SetAcceptButton("");
        Assert.False(popup.GetVisible("btn_accept"));
    }

    [Fact]
    public void A_result_popup_runs_the_callbacks_of_its_buttons()
    {
        var popup = PopupCommonResult.PopupShow<ResultProbe>()!;
        // Only the listed buttons are put to use. btn_ok2 is left out, so it stays hidden even
        // though it is given a callback below.
        popup.InitEventObjectKey(["btn_option1", "btn_ok1"]);
        popup.SetBtnDelegate("btn_option1", () => _answers.Add("option"));
        popup.SetBtnDelegate("btn_ok1", () => _answers.Add("ok"));
        popup.SetBtnDelegate("btn_ok2", () => _answers.Add("never"));
        Assert.False(popup.GetVisible("btn_ok2"));
        popup.StartCorQuit();
        // The label fits a countdown from 20: after 3.5 seconds, three whole seconds are gone and
        // 17 remain.
        Seconds(3.5f);
        Assert.Equal("17초", popup.GetLabel("lbl_title2"));
        Press(popup, "btn_option1");
        // Pressing the option neither closes the popup nor stops the clock. 3.5 + 17 = 20.5
        // seconds takes it just past the end.
        Seconds(17);
        Assert.True(popup.IsTimeUp);
        Press(popup, "btn_ok1");
        Assert.Equal(["option", "ok"], _answers);
        Assert.Empty(UI.GetUIList().OfType<ResultProbe>());
    }

    [Fact]
    public void A_price_popup_shows_the_currency_on_each_button()
    {
        var popup = PopUpPrice.ShowTwo("Flight", "Fly?", PopUpPrice.ePriceType.Gold, PopUpPrice.ePriceType.GP, result => _answers.Add($"{result}"), "500", "3")!;
        Frames(10);
        Assert.Equal(("common_icon_coin", "common_icon_point_sgp"),
            (popup.GetUIEventObject<Sprite>("spr_priceicon3")!.SpriteName, popup.GetUIEventObject<Sprite>("spr_priceicon3_2")!.SpriteName));
        // The second button reports "Two", whatever its price.
        Press(popup, "bt_Ok3_2");
        // Passing an item switches the popup to the layout with obj_haveIcon in place of
        // obj_normal, and price type None leaves the button without a currency icon.
        popup = PopUpPrice.ShowOne("Shop", "Buy?", PopUpPrice.ePriceType.None, result => _answers.Add($"{result}"), "500", new Item { itemId = 7, count = 2 }, 5)!;
        Frames(10);
        Assert.True(popup.GetVisible("obj_haveIcon"));
        Assert.False(popup.GetVisible("obj_normal"));
        Assert.False(popup.GetVisible("spr_priceicon2"));
        Press(popup, "btn_close");
        Assert.Equal(["Two", "Cancel"], _answers);

        // A price of "0" is replaced by the localized word for free, and the coin is hidden
        // although the type is Gold.
        popup = PopUpPrice.ShowOne("Journey", "Travel?", PopUpPrice.ePriceType.Gold, label1: "0")!;
        Assert.Equal((Localization.Get("UI_Price_Free"), false), (popup.GetLabel("la_Ok2"), popup.GetVisible("spr_priceicon2")));
    }
}
