/*
 * Checks the message box in its shared, timed, dungeon exit, fountain and queued forms. Keep
 * writes each result and its attached object into _answers, which the tests compare with the
 * presses made. Most of the forms differ in how long they live: a shared box is reused by the next
 * question, while the dungeon exit stands beside it and the fountain's box is deleted when the
 * hero moves.
 */
using Engine;
using VYRClient;
using static VYRClient.PopUpMessageBox;

namespace ClientTests;

public sealed class MessageBoxTests : UIGame
{
    readonly List<string> _answers = [];

    /// <summary>
    /// A null object prints as nothing, so the expected texts such as "Cancel " end in a space.
    /// </summary>
    void Keep(ePopupResult result, object? obj) => _answers.Add($"{result} {obj}");

    [Fact]
    public void The_buttons_of_a_message_box_return_the_players_answer()
    {
        PopUpMessageBox.Show("Sale", "Sell it?", ePopupType.OkCancel, Keep, obj: 7, gold: 1234567);
        // Gives the box time to finish opening before its labels are read.
        Frames(30);
        Assert.Equal("Sale", Box!.GetLabel("la_title"));
        Assert.Equal("Sell it?", BoxMessage);
        Assert.Equal("확인", Box.GetLabel("la_Ok2"));
        Assert.Equal("취소", Box.GetLabel("la_Cancel2"));
        Assert.Equal("1,234,567", Box.GetLabel("lbl_price"));
        Assert.False(Box.GetVisible("go_Ok"));
        Assert.False(Box.GetVisible("wgt_cash"));
        Press(Box, "btn_ok2");
        Assert.False(IsBoxShown);

        PopUpMessageBox.Show("Sale", "Sell it?", ePopupType.OkCancel, Keep);
        Press(Box!, "btn_cancel2");
        PopUpMessageBox.Show("Sale", "Sold", ePopupType.Ok, Keep, obj: 7);
        Press(Box!, "bt_close");
        // The third box was given 7 but was closed by its corner, so its answer is Cancel without
        // the object.
        Assert.Equal(["Ok 7", "Cancel ", "Cancel "], _answers);
    }

    [Fact]
    public void A_message_box_opened_by_the_callback_of_another_stays_open()
    {
        // The callback reuses the box that is just closing, so the close must not hide the second
        // message.
        PopUpMessageBox.Show("", "first", ePopupType.Ok, (_, _) => PopUpMessageBox.Show("", "second", ePopupType.Ok, Keep));
        Frames(1);
        Press(Box!, "btn_ok");
        Assert.Equal("second", BoxMessage);
        Assert.True(IsBoxShown);
        Seconds(1);
        Press(Box!, "btn_ok");
        Assert.Equal(["Ok "], _answers);
        Assert.False(IsBoxShown);

        // The same rule is checked for the back key, on a box that insists on an answer.
        PopUpMessageBox.Show("", "third", ePopupType.Ok, (_, _) => PopUpMessageBox.Show("", "fourth", ePopupType.Ok, Keep))!.InsistOnAnswer();
        Assert.True(UI.OnBtnBack());
        Assert.Equal(("fourth", true), (BoxMessage, IsBoxShown));
        Assert.True(UI.OnBtnBack());
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void The_message_box_with_a_timer_answers_ok_when_the_time_is_up()
    {
        PopUpMessageBox.ShowExitZoneTimer("", "Leave?", Keep);
        Seconds(6);
        // The countdown starts at ten, so after six seconds the text announces leaving in 4
        // seconds.
        Assert.Equal("Leave?\n 4초 뒤에 나갑니다.", BoxMessage);
        Assert.True(UI.OnBtnBack());
        Assert.False(IsBoxShown);
        PopUpMessageBox.ShowExitZoneTimer("", "Leave?", Keep);
        // The second box starts a full countdown of its own: at 9.5 seconds there is no new
        // answer, and one second later it has answered Ok.
        Seconds(9.5f);
        Assert.Equal(["Cancel "], _answers);
        Seconds(1);
        Assert.Equal(["Cancel ", "Ok "], _answers);
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void The_message_box_for_the_dungeon_exit_stays_open_beside_others()
    {
        var exit = ShowDungeonExit(Keep)!;
        PopUpMessageBox.Show("", "another", ePopupType.Ok, Keep);
        Assert.Equal(2, UI.GetUIList().OfType<PopUpMessageBox>().Count());
        Frames(1);
        // Back takes the box on top first, which answers Cancel; the next press reaches the
        // dungeon exit, which answers Ok.
        Assert.True(UI.OnBtnBack());
        Assert.Equal(["Cancel "], _answers);
        Assert.True(UI.OnBtnBack());
        Assert.Equal(["Cancel ", "Ok "], _answers);
        UI.DeleteUI(exit.ID);
        PopUpMessageBox.Show("", "the shared box again", ePopupType.Ok);
        Assert.Equal("the shared box again", BoxMessage);

        // A restart destroys the box without DeleteUI. The next session must share one box again.
        UI.DeleteUIAll();
        UI.InitUI();
        // Destroys the object directly, so the UI list gets no notice through DeleteUI before the
        // session is forgotten.
        EngineObject.DestroyNow(ShowDungeonExit(Keep)!.Object);
        SystemManager.ForgetSession();
        PopUpMessageBox.Show("", "one", ePopupType.Ok);
        PopUpMessageBox.Show("", "two", ePopupType.Ok);
        // A single box with the second text shows that both calls shared it.
        Assert.Equal("two", Assert.Single(UI.GetUIList().OfType<PopUpMessageBox>()).GetLabel("la_msg"));
    }

    [Fact]
    public void The_question_of_a_fountain_closes_when_the_hero_walks_away()
    {
        EventManager.Install();
        var box = ShowTreviBuffPopup(VYRShareLib.eFountainType.Gold, Keep)!;
        Assert.Equal(("10,000", false), (box.GetLabel("lbl_price"), box.GetVisible("wgt_cash")));
        // While the box is hidden, a step of the hero must leave it in place; once shown again,
        // the same step deletes it.
        box.Hide();
        EventManager.Trigger.GetUnitTrigger().OnPlayerMoveKey();
        Assert.NotNull(UIManager.GetUI(box.ID));
        box.Show();
        EventManager.Trigger.GetUnitTrigger().OnPlayerMoveKey();
        Assert.Null(UIManager.GetUI(box.ID));
        // Hiding, showing and walking away add up to one answer.
        Assert.Equal(["Cancel "], _answers);
    }

    [Fact]
    public void Messages_in_a_queue_come_one_after_the_other()
    {
        EnqueueMsg("one", "");
        EnqueueMsg("two", "");
        DequeueMsg();
        Frames(10);
        Press(Box!, "btn_ok");
        Assert.False(IsBoxShown);
        // The next message comes after a short pause, not in the same frame as the press.
        Seconds(0.3f);
        Assert.Equal("two", BoxMessage);
        // The queue is now empty, so this call must leave the box on screen as it is.
        DequeueMsg();
        Assert.Equal("two", BoxMessage);
    }
}
