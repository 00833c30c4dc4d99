/*
 * Checks which parts of the HUD fade out under windows and short messages, and that they return.
 * The tests read FinalAlpha, where 1 is fully visible and 0 is gone, and wait after each change so
 * that fading has ended.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class HudGroupTests : HudGame
{
    [Fact]
    public void What_a_window_would_cut_goes_as_a_whole_and_comes_back()
    {
        EnterAlone();
        Seconds(1);
        string[] behind = ["obj_corner", "obj_buffdebuff"];
        Assert.All(behind, key => Assert.Equal(1, Alpha<WidgetHudCharacterStatus>(key)));
        UIManager.Open<PopupCharacterStatus>();
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(0, Alpha<WidgetHudCharacterStatus>(key)));
        Assert.Equal(1, Alpha<WidgetHudBtn>("btn_dashboard"));
        Assert.Equal(1, Alpha<WidgetHudQuickSlot>("obj_slot_1"));
        // The second window also takes the dashboard button, which the first one left visible.
        UIManager.Open<PopupInventory>();
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(0, Alpha<WidgetHudCharacterStatus>(key)));
        Assert.Equal(0, Alpha<WidgetHudBtn>("btn_dashboard"));
        UI.HideUI(UIName.POPUP_INVENTORY);
        UI.HideUI(UIName.POPUP_CHARACTER_STATUS);
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(1, Alpha<WidgetHudCharacterStatus>(key)));

        static float Alpha<T>(string key) where T : UIBase => Part<T>().GetUIEventObject<Widget>(key)!.FinalAlpha;
    }

    [Fact]
    public void A_short_message_over_a_window_stands_in_for_the_target_or_the_hero_and_lies_on_no_menu()
    {
        EnterAlone();
        // A target has to be picked and its info shown, or there would be nothing for the message
        // to replace.
        WorldCharacterBillBoard.SetPicking(Meet(Slime, 2, 4).uiBillboard);
        Part<WidgetHudTargetInfo>().Show();
        var target = Part<WidgetHudTargetInfo>().GetUIEventObject<Widget>("obj_target")!;
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (1440, 1080)])
        {
            Screen.SetSize(width, height);
            var menu = UIManager.Open<WidgetMenu>()!;
            Seconds(1);
            var ground = Say();
            Assert.Equal(0, target.FinalAlpha);
            Assert.True(UIManager.AreaOf(ground).Right < UIManager.AreaOf(menu.GetComponent<Widget>()!).X);
            menu.Hide();
            // The message is shown with a duration of 2, so after 3 seconds the target must be
            // back.
            Seconds(3);
            Assert.Equal(1, target.FinalAlpha);
        }

        // With this window open, the hero's corner in the top bar gives way instead of the target.
        UIManager.Open<WindowQuest>();
        Seconds(1);
        var hero = UIManager.Shown<PopupTopbar>()!.Object.AllInChildren<UIEventObject>().Find(part => part.EventKey == "obj_corner")!.Object.GetComponent<Widget>()!;
        Assert.Equal(1, hero.FinalAlpha);
        Say();
        Assert.Equal(0, hero.FinalAlpha);
        Seconds(3);
        Assert.Equal(1, hero.FinalAlpha);

        // Shows a message and returns its first sprite, whose area the caller compares with the
        // menu.
        Sprite Say()
        {
            var box = PopupHudMessageBox.Show("not now", 2, 0)!;
            Frames(3);
            return box.Object.AllInChildren<Sprite>()[0];
        }
    }
}
