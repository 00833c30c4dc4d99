using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class DoubleClickTests : HudGame
{
    [Fact]
    public void The_second_click_on_a_yes_reaches_neither_the_next_question_nor_the_world()
    {
        EnterAlone();
        int answers = 0, taps = 0;
        EventManager.Trigger.GetUnitTrigger().onPlayerTapWorld += () => taps++;
        for (var i = 0; i < 2; i++)
            PopUpMessageBox.ShowByCreate("", "Sure?", PopUpMessageBox.ePopupType.Ok, (_, _) => answers++)!.Show();
        Seconds(1, 0.1f);
        var yes = CenterOf(Seen.Objects("PopUpMessageBox/btn_ok").Find(Seen.CanBePressed)!);

        Press(yes);
        Press(yes);
        Assert.Equal((1, 0), (answers, taps));
        Seconds(0.5f, 0.1f);
        Press(yes);
        Press(yes);
        Assert.Equal((2, 0), (answers, taps));
        Seconds(0.5f, 0.1f);
        Press(yes);
        Assert.Equal((2, 1), (answers, taps));
    }

    [Theory]
    [InlineData("a click beside it")]
    [InlineData("the late answer to a click on it")]
    public void Where_a_popup_has_lain_the_next_click_counts_at_once_after(string closing)
    {
        EnterAlone();
        var taps = 0;
        EventManager.Trigger.GetUnitTrigger().onPlayerTapWorld += () => taps++;
        var isBeside = closing.StartsWith("a click");
        if (isBeside)
            Click("btn_rena");
        else
            Stage.Die();
        var path = isBeside ? UIName.POPUP_HUD_RENA : UIName.POPUP_HUD_RESTART;
        Until(() => UI.IsShow(path), 5);
        Seconds(1, 0.1f);
        var place = CenterOf(Seen.Objects(isBeside ? "PopupHudRena/btn_close" : "btn_restartstartpoint").Single());
        if (isBeside)
        {
            Press(new System.Numerics.Vector2(Screen.Width * 0.6f, Screen.Height * 0.6f));
        }
        else
        {
            Pipe.DeafFrom = typeof(CS_ZoneReSpawn);
            Press(place);
            Seconds(0.6f, 0.1f);
            Pipe.IsDeaf = false;
            ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, 0);
            Until(() => !UI.IsShow(path), 5);
        }
        Assert.False(UI.IsShow(path));
        (taps, UIEvents.Selected) = (0, null);
        Press(place);
        Assert.True(taps > 0 || UIEvents.Selected != null);
    }
}
