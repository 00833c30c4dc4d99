/*
 * Types into one text field and checks its value, caret, selection, label and events. The
 * constructor builds a button frame with a label and an InputField and counts the Changed and
 * Submitted events. The field takes input only once it is selected, so tests click the middle of
 * the screen, where it lies, or set IsSelected first. Type and Strike then send input and the
 * assertions read the result.
 */
using Engine;

namespace EngineTests;

public sealed class InputFieldTests : UITestBase
{
    readonly InputField _field;
    readonly Label _label;
    int _changes, _submits;

    public InputFieldTests()
    {
        var frame = AddButton(Layer("WindowPanel", 2000).Object, "field", width: 300, height: 60);
        _label = Add<Label>(frame.Object, "label", width: 280, height: 40);
        _label.Overflow = Overflow.Line;
        _label.Align = Pivot.Left;
        _field = frame.Object.AddComponent<InputField>();
        _field.Label = _label;
        _field.Prompt = "이름";
        _field.Changed.Add(() => _changes++);
        _field.Submitted.Add(() => _submits++);
    }

    void Type(string text)
    {
        Input.FeedText(text);
        Frames(1);
    }

    [Fact]
    public void Typing_edits_the_text_at_the_caret()
    {
        // The field isn't selected yet, so the letter is ignored and the label goes on showing the
        // prompt.
        Type("x");
        Assert.Equal(("", "이름"), (_field.Value, _label.Text));
        Click(0, 0);
        Type("안녕");
        Type("中文🙂");
        // Two changes for two calls of Type: text that arrives together raises Changed once, not
        // once per letter.
        Assert.Equal(("안녕中文🙂", "안녕中文🙂", 2), (_field.Value, _label.Text, _changes));
        // The emoji is two UTF-16 units, and one Backspace must remove both.
        Strike(Key.Backspace);
        Assert.Equal("안녕中文", _field.Value);
        Strike(Key.Home);
        Strike(Key.Right);
        Type("!");
        // The caret stands behind the "!", so Delete removes the letter after it.
        Strike(Key.Delete);
        Assert.Equal("안!中文", _field.Value);
        Input.FeedKey(Key.Shift, down: true);
        Strike(Key.End);
        Input.FeedKey(Key.Shift, down: false);
        Assert.Equal("中文", _field.SelectedText);
        Type("끝");
        Assert.Equal("안!끝", _field.Value);
        Strike(Key.Enter);
        Assert.Equal((1, false), (_submits, _field.IsSelected));
        _field.Value = "";
        Assert.Equal("이름", _label.Text);
    }

    [Fact]
    public void A_text_field_applies_its_length_limit_and_clipboard_shortcuts()
    {
        _field.CharacterLimit = 3;
        Click(0, 0);
        Type("가나다라");
        Assert.Equal("가나다", _field.Value);
        // Cutting these four UTF-16 units at 3 would split the emoji, so the whole emoji is left
        // out and "ab" remains.
        _field.Value = "ab🙂";
        Assert.Equal("ab", _field.Value);
        Input.FeedKey(Key.Control, down: true);
        Strike(Key.A);
        Strike(Key.X);
        Assert.Equal(("", "ab"), (_field.Value, Clipboard.Text));
        Strike(Key.V);
        Strike(Key.V);
        // The second paste has room for one more letter under the limit of 3: "ab" and then "a".
        Assert.Equal("aba", _field.Value);
        _field.IsPassword = true;
        Strike(Key.A);
        Clipboard.Text = "";
        Strike(Key.C);
        Assert.Equal(("", "aba"), (Clipboard.Text, _label.Text));
    }

    [Fact]
    public void Ctrl_A_works_even_if_Control_is_released_in_the_same_frame()
    {
        Click(0, 0);
        Type("abc");
        // A is handled with the modifiers of its own moment in the event order. Asking after the
        // frame whether Control is held would miss the shortcut.
        foreach (var (key, down) in new[] { (Key.Control, true), (Key.A, true), (Key.Control, false), (Key.A, false) })
            Input.FeedKey(key, down);
        Frames(3);
        Assert.Equal("abc", _field.SelectedText);
        Assert.False(Input.IsHeld(Key.Control));
    }

    [Fact]
    public void Up_and_Down_move_the_caret_by_one_line_also_where_a_line_breaks_a_word()
    {
        _field.IsMultiLine = true;
        _label.Overflow = Overflow.Cut;
        _label.SetSize(280, 200);
        _field.Prompt = "이름\n나이";
        _field.IsSelected = true;
        Frames(1);
        Strike(Key.Down);
        // Only the prompt has two lines. The value is empty, so the caret has nowhere to go.
        Assert.Equal(0, _field.CaretPosition);
        _field.Value = new string('w', 20);
        // Half the width of 20 equal letters, plus 1 for rounding, breaks the text into two lines
        // of 10.
        _label.SetSize(_label.MeasureWidth() / 2 + 1, 200);
        Strike(Key.Up);
        // Offset 10 already begins the second line, so the last place on the first is 9. Down
        // keeps that column: 10 + 9 = 19.
        Assert.Equal(9, _field.CaretPosition);
        Strike(Key.Down);
        Assert.Equal(19, _field.CaretPosition);
    }

    [Fact]
    public void A_held_key_repeats_in_a_text_field()
    {
        _field.Value = "0123456789";
        Click(0, 0);
        Input.FeedKey(Key.Backspace, down: true);
        Seconds(0.4f);
        // One letter is gone from the press itself, as repeating has not begun after 0.4 seconds.
        // By 0.9 seconds at least seven must be gone.
        Assert.Equal(9, _field.Value.Length);
        Seconds(0.5f);
        Assert.InRange(_field.Value.Length, 0, 3);
    }
}
