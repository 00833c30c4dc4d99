/*
 * Builds windows from XML templates and checks where their parts end up, which components they get
 * and how mistakes are reported. Make creates a window inside the layer prepared by the
 * constructor, and Places turns the positions and sizes of named parts into one string to compare.
 * Several tests then change the screen size, the language or the parent object and expect the
 * layout to follow. Theme, key callback and language are static state, which the tests that set
 * them reset at the end.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class UITemplateTests : UITestBase
{
    const string Look = """
        <theme><colors><color name="text" value="#FFFFFF"/></colors><fonts><font name="body" family="Nanum Barun Gothic"/></fonts>
        <sizes><size name="textM" value="24"/><size name="buttonWidth" value="200"/><size name="button" value="64"/></sizes></theme>
        """;

    readonly Panel _layer;

    /// <summary>
    /// The test framework creates a new instance for each test, so every test gets its own layer.
    /// </summary>
    public UITemplateTests() => _layer = Layer("WindowPanel", 2000);

    /// <summary>
    /// The name "test" is what error messages put before the line number.
    /// </summary>
    SceneObject Make(string xml) => new Template("test", xml).Instantiate(_layer.Object);

    /// <summary>
    /// Gives "x,y:WxH" for each name, rounded and relative to the parent, or just "x,y" for an
    /// object without a widget. A name that is not found makes the test fail.
    /// </summary>
    static string Places(SceneObject window, params string[] names) => string.Join(' ', names.Select(n =>
    {
        var at = window.FindDeep(n)!;
        var widget = at.GetComponent<Widget>();
        var x = at.Transform.LocalPosition.X;
        var y = at.Transform.LocalPosition.Y;
        return widget == null ? $"{x:0},{y:0}" : $"{x:0},{y:0}:{widget.Width:0}x{widget.Height:0}";
    }));

    [Fact]
    public void A_window_template_places_its_rows_columns_and_grids()
    {
        var window = Make("""
            <ui name="window" w="760" h="460">
              <label name="title" at="top" h="60"/>
              <btn name="close" at="top-right" x="8" y="8" w="50" h="50"/>
              <col fill="1" pad="70 30" gap="10">
                <label name="body" h="40"/>
                <obj name="rest" grow="1"/>
                <row name="buttons" h="80" gap="20"><btn name="ok" w="200" h="64"/><btn name="cancel" w="200" h="64" off="1"/></row>
              </col>
              <grid name="grid" cell="100x50" line="2" w="200" h="100" at="bottom-left"><sprite name="a" w="9" h="9"/><sprite name="b" w="9" h="9"/><sprite name="c" w="9" h="9"/></grid>
            </ui>
            """);
        // Positions are centers, with y upward. The column loses 70 above and below and 30 at each
        // side, leaving 700 x 320. Of these 320, body takes 40, the buttons 80 and two gaps 20, so
        // "rest" grows to 180. The close button sits at 380 - 8 - 25 = 347.
        Assert.Equal("0,200:760x60 347,197:50x50 0,140:700x40 0,20:700x180 0,-120:700x80",
            Places(window, "title", "close", "body", "rest", "buttons"));
        // Two buttons of 200 with a gap of 20 stand at -110 and 110, and the one switched off
        // keeps its place. The grid's position is the center of its first cell: -380 + 50 = -330
        // and -130 - 25 = -155. With two cells per line, the third begins a new one.
        Assert.Equal("-110,0:200x64 110,0:200x64 -330,-155 0,0:9x9 100,0:9x9 0,-50:9x9", Places(window, "ok", "cancel", "grid", "a", "b", "c"));
        Assert.False(window.FindDeep("cancel")!.Active);
        // Elements written later get a greater depth and so lie above earlier ones.
        Assert.True(window.FindDeep("title")!.GetComponent<Label>()!.Depth < window.FindDeep("ok")!.GetComponent<Sprite>()!.Depth);
        // An anchor to the layer does not change the window's size.
        window.GetComponent<Widget>()!.AnchorTo(_layer.Object);
        Assert.Equal("0,0:760x460", Places(window, "window"));
        Assert.Equal(Layers.UI, window.FindDeep("a")!.Layer);
    }

    [Fact]
    public void Widgets_at_the_edges_of_a_full_screen_window_follow_the_screen()
    {
        var window = Make("""<ui name="hud" fill="1"><btn name="map" at="top-right" x="20" y="10" w="100" h="60"/><row name="bar" at="bottom" h="50" w="400"/><obj name="all" fill="1" pad="10"/></ui>""");
        window.GetComponent<Widget>()!.AnchorTo(_layer.Object);
        Screen.TellSize(1440, 1080);
        // The button's center is 720 - 20 - 50 = 650 from the middle. The padding of "all" does
        // not shrink the object itself, which still fills the screen.
        Assert.Equal("0,0:1440x1080 650,500:100x60 0,-515:400x50 0,0:1440x1080", Places(window, "hud", "map", "bar", "all"));
        Screen.TellSize(1920, 1080);
        // The same margins on the wider screen: 960 - 20 - 50 = 890.
        Assert.Equal("890,500:100x60", Places(window, "map"));
    }

    [Fact]
    public void Icon_and_text_of_a_button_are_laid_out_again_when_the_language_changes()
    {
        Localization.Load("KEY,한국어,English\nUINext,다음 대상을 고르기,Next\n", merge: false);
        Localization.Language = "English";
        // Hides the method of the same name, which it calls through "this".
        SceneObject Make() => this.Make("""<ui name="w" w="400" h="40"><btn name="next" icon="ok" iconSize="20" loc="UINext" size="20" w="240" h="40"/></ui>""");
        var early = Make();
        Localization.Language = "한국어";
        // The button built in English must, after the switch, look like one built in Korean from
        // the start, although the Korean text is much longer.
        Assert.Equal(Places(Make(), "icon", "text"), Places(early, "icon", "text"));
        Assert.Equal(1, early.FindDeep("text")!.GetComponent<Label>()!.LineCount);
        Localization.Clear();
    }

    [Theory]
    [InlineData("<ui>\n<lable/></ui>", "test(2): there is no element lable")]
    [InlineData("<ui>\n\n<label siez=\"3\"/></ui>", "test(3): <label> has no attribute siez")]
    [InlineData("<ui><label w=\"wide\"/></ui>", "test(1): w=\"wide\"")]
    [InlineData("<ui><btn at=\"middle\"/></ui>", "test(1): at=\"middle\" is no side")]
    [InlineData("<ui><slider Foreground=\"#none\"/></ui>", "test(1): Foreground=\"#none\"")]
    public void Errors_in_a_UI_template_are_reported_with_their_line(string xml, string message)
    {
        // A theme is set so that the "#none" case fails for lack of that name in it. Being static,
        // it must be removed again even if the check fails.
        UISkin.Theme = Theme.Parse(Look, "theme");
        try { Assert.StartsWith(message, Assert.Throws<TemplateError>(() => Make(xml)).Message); }
        finally { UISkin.Theme = null; }
        // A failed template must not affect the next.
        Assert.Equal("0,0:10x10", Places(Make("<ui name=\"w\" w=\"10\" h=\"10\"/>"), "w"));
    }

    [Fact]
    public void Lists_and_their_cards_follow_the_width_of_a_window()
    {
        var window = Make("""
            <ui fill="1"><row fill="1">
              <obj grow="1"><scroll name="list" fill="1" bar="0"><grid name="cards" at="top" w="300" cell="300x50" line="1"/></scroll></obj>
              <obj w="640"><scroll fill="1" bar="0"><grid name="slots" at="top" cell="100x100" line="fit"/></scroll></obj>
            </row></ui>
            """);
        var card = Make("""<ui name="card" w="300" h="50" fits="1"><obj fill="1" pad="0 100 0 50"><sprite name="rest" fill="1"/></obj><sprite name="mark" at="right" w="20" h="20"/></ui>""");
        // The card takes the width of its new parent here, in place of the 300 written in its
        // template.
        card.Transform.SetParent(window.FindDeep("cards")!.Transform, false);
        var slots = window.FindDeep("slots")!.GetComponent<Grid>()!;
        // The first column gets 1920 - 640 = 1280, and the card comes out 4 narrower. "rest" loses
        // 100 at the right and 50 at the left, which leaves 1126 and moves its center by -25. In
        // the other column, 640 has room for six cells of 100.
        Assert.Equal(("0,0:1276x50 -25,0:1126x50 628,0:20x20", 6), (Places(card, "card", "rest", "mark"), slots.MaxPerLine));
        Screen.TellSize(1440, 1080);
        Assert.Equal("0,0:796x50 -25,0:646x50 388,0:20x20", Places(card, "card", "rest", "mark"));
    }

    [Fact]
    public void A_card_resizes_with_its_parent_object()
    {
        var window = Make("<ui fill=\"1\"><row fill=\"1\"><obj name=\"place\" w=\"400\"/></row></ui>");
        var card = Make("<ui name=\"card\" w=\"300\" h=\"900\" fits=\"place\"><col fill=\"1\"><obj name=\"list\" grow=\"1\"/><obj name=\"foot\" h=\"100\"/></col></ui>");
        card.Transform.SetParent(window.FindDeep("place")!.Transform, false);
        // The card gives up its own 300 x 900 for the size of "place". The foot keeps 100 at the
        // bottom, and the list grows into the other 980.
        Assert.Equal("0,0:400x1080 0,50:400x980 0,-490:400x100", Places(card, "card", "list", "foot"));
        Screen.TellSize(960, 1080);
        // A screen of 960 x 1080 is laid out as 1440 x 1620, which has the same shape, so the
        // extra height goes to the list.
        Assert.Equal("0,0:400x1620 0,50:400x1520 0,-760:400x100", Places(card, "card", "list", "foot"));
    }

    [Fact]
    public void Template_fragments_accept_attributes_and_child_elements()
    {
        // "{w|300}" falls back to 300 when no w is given, a button whose "if" is empty is left
        // out, and the children of the element take the place of the slot.
        FragmentElement.AddAll("fragments", """
            <fragments><testframe><obj w="{w|300}" h="200"><label name="title" text="{title}"/><btn if="{close}" name="{close}"/><obj fill="1" pad="50 0 0 0"><slot/></obj></obj></testframe></fragments>
            """);
        var window = Make("""<ui w="900" h="900"><testframe name="a" title="제목" close="x"><sprite name="inner" w="5" h="5"/></testframe><testframe name="b" w="70" at="left"/></ui>""");
        // "inner" is centered in an area that begins 50 lower, hence -25. The second frame is 70
        // wide at the left edge: -450 + 35 = -415.
        Assert.Equal("0,0:300x200 0,-25:5x5 -415,0:70x200", Places(window, "a", "inner", "b"));
        Assert.Equal("제목", window.FindDeep("a")!.GetInChildren<Label>()!.Text);
        Assert.True(window.FindDeep("x") != null);
        // Frame "b" passes no "close", so it has no button.
        Assert.True(window.FindDeep("b")!.AllInChildren<Button>().Count == 0);
    }

    [Fact]
    public void UI_template_controls_create_their_parts_and_register_their_keys()
    {
        var keys = new List<string>();
        // Records the object's name, its key and the "on" attribute, which adds nothing where it
        // is missing.
        UITemplateElement.GiveKey = (o, key, node) => keys.Add($"{o.Name}:{key}{node.Get("on")}");
        try
        {
            var window = Make("""
                <ui w="900" h="900"><btn key="btn_ok" label="la_Ok" text="OK" on="hold"/><toggle key="tab" style="tab" group="3" value="1"/>
                <input key="lbl_chat" limit="5" prompt="?"/><slider key="volume" value="0.5" w="200" Steps="3"/><progress value="0.25" w="100"/>
                <scroll key="list" w="300" h="200"><grid cell="300x50" line="1"><sprite w="300" h="50"/><sprite w="300" h="50"/></grid></scroll></ui>
                """);
            // The label inside the button is told before the button itself. The progress bar has
            // no key and does not appear.
            Assert.Equal(["la_Ok:la_Ok", "btn_ok:btn_okhold", "tab:tab", "lbl_chat:lbl_chat", "volume:volume", "list:list"], keys);
            Assert.Equal("OK", window.FindDeep("la_Ok")!.GetComponent<Label>()!.Text);
            Assert.Equal((5, 0.5f), (window.GetInChildren<InputField>()!.CharacterLimit, window.GetInChildren<Slider>()!.Value));
            Assert.Same(window.GetInChildren<Toggle>(), Toggle.ActiveOf(3));
            var list = window.GetInChildren<ScrollView>()!;
            // The clip size is that of the scroll element, and a scroll bar is created unless the
            // template turns it off.
            Assert.Equal((new Vector2(300, 200), true), (list.Panel!.ClipSize, list.VerticalScrollBar != null));
        }
        finally
        {
            // The callback is static and would go on recording into this test's list for templates
            // made later.
            UITemplateElement.GiveKey = null;
        }
    }
}
