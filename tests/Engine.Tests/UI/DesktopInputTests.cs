/*
 * Feeds key, text, composition and touch events to Input and checks what text fields, buttons and
 * layouts make of them once frames have run. Make builds a window from template text, and the
 * tests then feed events and step frames before they look at the result. Events fed with no frame
 * between them arrive in the same frame, which is how the tests put the order of handling under
 * strain. Screen is shared static state, so the test that resizes it sets the size back.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

/// <summary>Tests desktop input: several keys in a frame, text composition, and a window that changes its size.</summary>
public sealed class DesktopInputTests : UITestBase
{
    /// <summary>
    /// Runs two frames after building, so callers get a window that has already been through its
    /// first updates.
    /// </summary>
    SceneObject Make(string xml)
    {
        var made = new Template("test", xml).Instantiate(Layer("layer", 1).Object);
        Frames(2);
        return made;
    }

    /// <summary>
    /// The value goes ab, a, acd, then Left puts the caret before d, Backspace leaves ad, and e
    /// makes aed. Enter must then click ok, because hidden, the first name in Confirms, is switched
    /// off.
    /// </summary>
    [Fact]
    public void Keys_and_text_within_one_frame_are_handled_in_order()
    {
        var popup = Make("""<ui w="600" h="300"><input TakesCaret="1" Confirms="hidden ok"/><btn name="hidden" off="1"/><btn name="ok" y="-100"/></ui>""");
        var field = popup.GetInChildren<InputField>()!;
        var ok = popup.Transform.Find("ok")!.Object.AddComponent<Counter>();
        // No frame runs inside this loop. A field that handled all text before all keys, or the
        // reverse, would end with another value than aed.
        foreach (var step in (object[])["ab", Key.Backspace, "cd", Key.Left, Key.Backspace, "e", Key.Enter])
        {
            if (step is string text)
                Input.FeedText(text);
            else
            {
                Input.FeedKey((Key)step, down: true);
                Input.FeedKey((Key)step, down: false);
            }
        }
        Frames(12);
        Assert.Equal(("aed", 1), (field.Value, ok.Clicks));
    }

    [Fact]
    public void Letters_typed_before_a_click_outside_still_reach_the_text_field()
    {
        var field = Make("""<ui w="600" h="300"><input y="100" TakesCaret="1"/><btn name="ok" y="-100"/></ui>""").GetInChildren<InputField>()!;
        Input.FeedText("Alice");
        // The point lies 100 below the middle of the screen, where ok is. The press takes the
        // selection from the field in the same frame as the text arrives, so the text has to be
        // handled first.
        Input.FeedTouch(Touch.LeftButton, new Vector2(Screen.Width / 2f, Screen.Height / 2f - 100), down: true);
        Input.FeedTouch(Touch.LeftButton, new Vector2(Screen.Width / 2f, Screen.Height / 2f - 100), down: false);
        Frames(6);
        Assert.Equal(("Alice", false), (field.Value, field.IsSelected));
    }

    [Fact]
    public void A_composed_letter_shows_at_the_caret_and_is_not_in_the_value_yet()
    {
        var field = Make("""<ui w="600" h="300"><input TakesCaret="1"/></ui>""").GetInChildren<InputField>()!;
        field.Value = "가다";
        field.CaretPosition = 1;
        Input.FeedComposition("ㄴ");
        // Backspace during a composition must not delete from the value; otherwise the letter
        // before the caret would be lost.
        Strike(Key.Backspace);
        Assert.Equal(("가다", "가ㄴ다"), (field.Value, field.Label!.Text));
        // The finished text takes the place of the composed letter at caret position 1, between
        // the two letters that were there.
        Input.FeedText("나");
        Frames(1);
        Assert.Equal(("가나다", "가나다"), (field.Value, field.Label.Text));
    }

    [Fact]
    public void A_composed_letter_replaces_the_selected_text()
    {
        var field = Make("""<ui w="600" h="300"><input TakesCaret="1" SelectsText="1"/></ui>""").GetInChildren<InputField>()!;
        field.Value = "Fountain Square";
        // Switching the field off and on makes it take the caret again, now with the new value,
        // and SelectsText then selects that whole value.
        field.Object.SetActive(false);
        Frames(1);
        field.Object.SetActive(true);
        Frames(1);
        Assert.Equal("Fountain Square", field.SelectedText);
        // The selection gives way as soon as composing begins, so the label shows the composed
        // letter alone and not the old text beside it.
        Input.FeedComposition("ㅈ");
        Frames(1);
        Assert.Equal("ㅈ", field.Label!.Text);
        Input.FeedText("집");
        Frames(1);
        Assert.Equal("집", field.Value);
    }

    [Fact]
    public void A_click_outside_of_the_field_commits_the_composed_letter()
    {
        var popup = Make("""<ui w="600" h="400"><input name="first" y="100" TakesCaret="1"/><input name="second"/><btn name="ok" y="-100"/></ui>""");
        InputField Field(string name) => popup.Transform.Find(name)!.Object.GetInChildren<InputField>()!;
        var first = Field("first");
        var second = Field("second");
        Input.FeedText("안녕");
        Input.FeedComposition("하");
        Frames(1);
        Click(0, -100);
        Assert.Equal("안녕하", first.Value);

        // The second round clicks into another field instead of a button. The late text must then
        // be dropped, neither doubled in first nor typed into second, which has the caret by now.
        first.IsSelected = true;
        Input.FeedComposition("세");
        Frames(1);
        Click(0, 0);
        // The click has committed the composed letter. If the system commits the letter later too, it must not appear twice.
        Input.FeedText("세");
        Frames(1);
        Assert.Equal(("안녕하세", "", true), (first.Value, second.Value, second.IsSelected));
    }

    [Fact]
    public void A_drag_in_the_field_commits_the_composed_letter()
    {
        var field = Make("""<ui w="600" h="300"><input TakesCaret="1"/></ui>""").GetInChildren<InputField>()!;
        field.Value = "안녕";
        Press(150, 0);
        // The composition begins while the button is already down, so the movement that follows
        // has to commit it, not the press. The caret ends behind the new letter, at 3.
        Input.FeedComposition("하");
        Frames(1);
        MoveTo(190, 0);
        Release(190, 0);
        Assert.Equal(("안녕하", 3), (field.Value, field.CaretPosition));
    }

    [Fact]
    public void Enter_submits_the_composed_letter_even_if_the_key_event_comes_first()
    {
        var field = Make("""<ui w="600" h="300"><input TakesCaret="1"/></ui>""").GetInChildren<InputField>()!;
        var sent = new List<string>();
        // Reads the value at the moment of submitting, so a letter that arrived only after the
        // submit would be missing from the list.
        field.Submitted.Add(() => sent.Add(field.Value));
        Input.FeedComposition("가");
        Frames(1);
        Input.FeedKey(Key.Enter, down: true);
        Input.FeedKey(Key.Enter, down: false);
        // The text comes after Enter but in the same frame. The list must hold one entry with the
        // letter once, neither empty nor doubled.
        Input.FeedText("가");
        Frames(4);
        Assert.Equal(["가"], sent);
    }

    [Theory]
    [InlineData(Touch.LeftButton, 1)]
    [InlineData(Touch.RightButton, 0)]
    [InlineData(Touch.MiddleButton, 0)]
    public void Only_the_left_mouse_button_clicks(int button, int clicks)
    {
        var ok = Make("""<ui w="600" h="300"><btn name="ok"/></ui>""").Transform.Find("ok")!.Object.AddComponent<Counter>();
        var place = new Vector2(Screen.Width, Screen.Height) / 2;
        // Press and release get a frame each here, so the outcome depends on the button alone.
        Input.FeedTouch(button, place, down: true);
        Frames(1);
        Input.FeedTouch(button, place, down: false);
        Frames(1);
        Assert.Equal(clicks, ok.Clicks);
    }

    [Fact]
    public void A_press_that_moves_within_one_frame_is_reported_where_it_began()
    {
        Input.FeedTouch(0, new Vector2(5, 5), down: true);
        // A second down event for the same touch counts as movement. Reporting (500, 5) would make
        // the press start on whatever lies there.
        Input.FeedTouch(0, new Vector2(500, 5), down: true);
        Frames(1);
        Assert.Equal(new Vector2(5, 5), Input.Touches[0].Position);
    }

    [Fact]
    public void Resizing_the_screen_gives_an_open_window_the_layout_of_a_new_one()
    {
        const string xml = """
            <ui fill="1"><obj fill="1" pad="100 24 24 280"><row fill="1" gap="24">
              <obj grow="2"><col fill="1" pad="20"><obj h="40"><label text="a" at="left"/><sprite at="right" w="30" h="30"/></obj><row h="40" pack="end"><sprite w="50" h="20"/></row></col></obj>
              <obj w="300"><sprite w="20" h="20"/></obj>
              <obj grow="1"><sprite at="bottom" span="1" h="2"/><grid fill="1" cell="50x50"><sprite w="40" h="40"/></grid></obj>
            </row></obj></ui>
            """;
        // Built and laid out at the old size and anchored to Root, so it has to adapt, while fresh
        // is laid out at 1440 from the start.
        var open = Make(xml);
        open.GetComponent<Widget>()!.AnchorTo(Root);
        Screen.TellSize(1440, 1080);
        var fresh = Make(xml);
        // Describes each widget by name, centre X and width, rounded to whole units. Heights and
        // vertical positions are not compared.
        string[] Places(SceneObject window) => [.. window.AllInChildren<Widget>().Select(widget => $"{widget.Name} {RunCommands.CenterOf(widget).X:0} {widget.Width:0}")];
        var expected = Places(fresh);
        var actual = Places(open);
        // The places are already collected as strings, so the size can be restored before the
        // assertion, and a failure does not leave the screen resized for later tests.
        Screen.TellSize(1920, 1080);
        Assert.Equal(expected, actual);
    }

    sealed class Counter : Component, ITouchable
    {
        public int Clicks;

        public void OnClick() => Clicks++;
    }
}
