/*
 * Checks that a quick second press on OK reaches neither another message box, nor the next
 * question in the same box, nor the ground behind it. Presses go to a fixed point on the screen,
 * and counters show who received them.
 */
using VYRClient;

namespace ClientTests;

public sealed class DoubleClickTests : HudGame
{
    [Fact]
    public void A_double_click_on_OK_answers_only_one_message_box()
    {
        EnterAlone();
        int answers = 0, taps = 0;
        EventManager.Trigger.GetUnitTrigger().onPlayerTapGround += () => taps++;
        for (var i = 0; i < 2; i++)
            PopUpMessageBox.ShowByCreate("", "Sure?", PopUpMessageBox.ePopupType.Ok, (_, _) => answers++)!.Show();
        Seconds(1, 0.1f);
        var yes = CenterOf(ScreenQuery.Objects("PopUpMessageBox/btn_ok").Find(ScreenQuery.CanBePressed)!);

        // Two boxes lie at this point. The second press comes too early to answer the other box
        // and must not fall through as a tap.
        Press(yes);
        Press(yes);
        Assert.Equal((1, 0), (answers, taps));
        Seconds(0.5f, 0.1f);
        Press(yes);
        Press(yes);
        Assert.Equal((2, 0), (answers, taps));
        Seconds(0.5f, 0.1f);
        Press(yes);
        // No box is left, so this press reaches the ground.
        Assert.Equal((2, 1), (answers, taps));
    }

    [Fact]
    public void A_double_click_on_OK_does_not_answer_the_next_question_in_the_same_box()
    {
        EnterAlone();
        var answers = 0;
        PopUpMessageBox.Show("", "Sure?", PopUpMessageBox.ePopupType.Ok, (_, _) => PopUpMessageBox.Show("", "Really?", PopUpMessageBox.ePopupType.Ok, (_, _) => answers++));
        Seconds(1, 0.1f);
        var yes = CenterOf(ScreenQuery.Objects("PopUpMessageBox/btn_ok").Single());
        Press(yes);
        Press(yes);
        // The first answer has already put the next question into the box, yet the second press
        // leaves it unanswered.
        Assert.Equal((true, 0), (Sees("Really?"), answers));
        Seconds(0.6f, 0.1f);
        Press(yes);
        Assert.Equal(1, answers);
    }
}
