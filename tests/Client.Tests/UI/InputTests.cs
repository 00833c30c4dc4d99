/*
 * Checks the number pad and the two text input boxes by pressing their controls and feeding keys,
 * then comparing what their callbacks put into a shared list. The pad tests cover limits, keys
 * that overlap and a callback that opens the pad again. The box tests cover length limits, layout,
 * default text and presses outside the box.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class InputTests : UIGame
{
    readonly List<string> _answers = [];

    /// <summary>
    /// With maximum 150, "160d" goes 1, 16, then 160 is cut to 150, and the delete key leaves 15.
    /// The last case types twenty nines, more than a long can hold, and must end at the maximum
    /// instead of overflowing.
    /// </summary>
    [Theory]
    [InlineData(150, "16", "16")]
    [InlineData(150, "160", "150")]
    [InlineData(150, "160d", "15")]
    [InlineData(150, "m+", "150")]
    [InlineData(150, "-", "0")]
    [InlineData(150, "7+-", "7")]
    [InlineData(5, "9", "5")]
    [InlineData(12345678901, "12345678901d", "1234567890")]
    [InlineData(long.MaxValue, "99999999999999999999", "9223372036854775807")]
    public void The_number_pad_never_exceeds_its_maximum(long maximum, string keys, string expected)
    {
        PopupNumberPad.ShowPad(maximum, amount => _answers.Add($"{amount}"));
        var pad = UI.GetUI("Common/PopupNumberPad")!;
        // Letters and signs stand for the special buttons; a digit is appended to "btn_num", so
        // '7' presses btn_num7.
        foreach (var key in keys)
            pad.GetUIEventObject(key switch { 'd' => "btn_del", 'm' => "btn_max", '+' => "btn_right", '-' => "btn_left", _ => "btn_num" + key })!.SendMessageClick();
        Assert.Equal(expected, pad.GetLabel("lbl_result"));
        Press(pad, "btn_ok");
        Assert.Equal([expected], _answers);
        Assert.False(UI.IsShow("Common/PopupNumberPad"));
    }

    [Fact]
    public void The_number_pad_accepts_overlapping_key_presses()
    {
        PopupNumberPad.ShowPad(9999, amount => _answers.Add($"{amount}"));
        Frames(1);
        // The 0 goes down before the 5 is released, and both must count.
        foreach (var (key, isDown) in new[] { (Key.D5, true), (Key.D0, true), (Key.D5, false), (Key.D0, false) })
            Input.FeedKey(key, isDown);
        // After 50, the 7 gives 507, Backspace returns to 50, and 1 gives 501. Enter confirms, so
        // the 3 comes too late to change the answer.
        foreach (var key in (Key[])[Key.D7, Key.Backspace, Key.D1, Key.Enter, Key.D3])
        {
            Input.FeedKey(key, down: true);
            Input.FeedKey(key, down: false);
        }
        Frames(12);
        Assert.Equal(["501"], _answers);
        // Once closed, the pad must let go of the keyboard.
        Assert.False(PopupNumberPad.TakesKeys);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-3)]
    public void The_number_pad_stays_closed_if_its_maximum_is_not_positive(long maximum)
    {
        PopupNumberPad.ShowPad(maximum, static _ => { });
        Assert.False(UI.IsShow("Common/PopupNumberPad"));
    }

    [Fact]
    public void The_callback_of_the_number_pad_can_open_the_next_one()
    {
        // The second pad opens while the first is still handling its OK press, so closing must not
        // hide the new one.
        PopupNumberPad.ShowPad(10, first => PopupNumberPad.ShowPad(20, second => _answers.Add($"{first} {second}")));
        var pad = UI.GetUI("Common/PopupNumberPad")!;
        Press(pad, "btn_num3");
        Press(pad, "btn_ok");
        // The same pad object serves both questions, so the 3 typed before must be gone.
        Assert.Equal("0", pad.GetLabel("lbl_result"));
        Press(pad, "btn_max");
        Press(pad, "btn_ok");
        Assert.Equal(["3 20"], _answers);
    }

    /// <summary>
    /// Twenty letters fit a limit of 20 and 21 do not; a limit of -1 lets 500 through.
    /// </summary>
    [Theory]
    [InlineData(20, 20, true)]
    [InlineData(20, 21, false)]
    [InlineData(-1, 500, true)]
    public void The_input_box_rejects_a_text_that_is_too_long(int limit, int length, bool accepted)
    {
        var box = PopUpInputBox.Show("Notice", "", limit, _answers.Add)!;
        var field = box.GetUIEventObject<InputField>("obj_input")!;
        // Lifts the field's own limit, so the long text reaches the check behind the OK button
        // instead of being cut on entry.
        field.CharacterLimit = 0;
        field.Value = new string('a', length);
        Frames(1);
        Press(box, "btn_ok");
        Assert.Equal(accepted ? 1 : 0, _answers.Count);
        // A rejected text leaves the box open and brings up a toast, and the callback does not
        // run.
        Assert.Equal(!accepted, UI.IsShow("Common/PopUpInputBox"));
        Assert.Equal(!accepted, UI.IsShow("Hud/PopupHudMessageBox"));
    }

    [Fact]
    public void The_input_box_shows_ten_lines_and_the_caret_behind_the_last_letter()
    {
        var box = PopUpInputBox.Show("Notice", "", 90)!;
        var field = box.GetUIEventObject<InputField>("obj_input")!;
        // Ten lines of seven letters with nine line breaks make 79 characters, which is within the
        // limit of 90.
        field.Value = string.Join('\n', Enumerable.Repeat("potions", 10));
        Frames(2);
        var label = field.Label!;
        Assert.Equal((10, false), (label.LineCount, label.IsCut));
        var caret = label.CaretAt(field.CaretPosition);
        // The caret must stand on the line of the last letter and inside the visible part of the
        // label.
        Assert.Equal(label.CaretAt(field.Value.Length - 1).Y, caret.Y);
        Assert.InRange(caret.Y, label.LocalRect.Y, label.LocalRect.Y + label.ShownSize);
    }

    [Fact]
    public void The_small_input_box_returns_its_default_text_and_closes_by_a_press_outside_while_it_is_empty()
    {
        // The text is left empty, so OK must answer with the last argument, "Nothing saved".
        var box = PopUpInputSmallBox.Show("Macro", "What to say", "", (text, result) => _answers.Add($"{text} {result}"), 20, "Nothing saved")!;
        Frames(10);
        Press(box, "bt_Ok2");
        PopUpInputSmallBox.Show("Macro", "What to say", "hello", (text, result) => _answers.Add($"{text} {result}"));
        Frames(10);
        Press(new Vector2(100, 100));
        Assert.True(box.IsShow);
        Press(box, "bt_Cancel2");
        Assert.Equal(["Nothing saved Ok", "hello Cancel"], _answers);
        // With the text emptied, the same press outside now closes the box, and it adds no third
        // answer.
        box.SetContents("");
        box.Show();
        Press(new Vector2(100, 100));
        Assert.False(box.IsShow);
        Assert.Equal(2, _answers.Count);
    }
}
