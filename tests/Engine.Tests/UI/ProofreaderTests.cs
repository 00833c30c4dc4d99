/*
 * Places labels, buttons and cards in a window and checks the flaws that Proofreader finds there.
 * Write adds a label of fixed size, and the tests then move, cover or fill widgets and call Read
 * again. Read judges the widgets as they are at the call, so one test can show both the clean
 * state and the flaw. Grounds is checked separately and maps a text to the card behind it.
 */
using Engine;

namespace EngineTests;

public sealed class ProofreaderTests : UITestBase
{
    readonly SceneObject _window;

    public ProofreaderTests() => _window = new SceneObject("window", Layer("layer", 1).Object);

    [Theory]
    [InlineData("Sell all", Overflow.Shrink, 0, null)]
    [InlineData("Sell all that lies in the bag at once", Overflow.Dots, 0, null)]
    [InlineData("Sell all that lies in the bag at once", Overflow.Cut, 0, "is cut")]
    [InlineData("Sell all that lies in the bag and in the warehouse at once", Overflow.Shrink, 0, "has shrunk")]
    [InlineData("Sell {0}", Overflow.Shrink, 0, "has an unfilled place")]
    [InlineData("Sell all", Overflow.Shrink, 950, "leaves the screen")]
    public void Proofreader_reports_cut_shrunk_and_unfilled_texts(string text, Overflow overflow, float x, string? fault)
    {
        Write(text, x).Overflow = overflow;

        var flaws = Proofreader.Read();

        if (fault is null)
            Assert.Empty(flaws);
        else
            Assert.StartsWith(fault, Assert.Single(flaws).Fault);
    }

    [Fact]
    public void Proofreader_reports_overlapping_texts_unless_a_card_separates_them()
    {
        var lower = Write("Gold", 0);
        var upper = Write("Gems", 100);
        upper.Depth = 2;
        // The label boxes do overlap, from 20 to 80, but the short words in them don't. What
        // counts is the text and not its box.
        Assert.Empty(Proofreader.Read());

        upper.Transform.LocalPosition = new(20, 0, 0);
        // At a distance of 20 the words collide. The pair gives one flaw, and it names the lower
        // text.
        Assert.Same(lower, Assert.Single(Proofreader.Read()).Widget);

        // The card's depth of 1 puts it under Gems and over Gold, so the two words no longer run
        // into each other.
        Add<Sprite>(_window, "card", 20, depth: 1);
        Assert.Empty(Proofreader.Read());
    }

    [Fact]
    public void Proofreader_reports_a_button_covered_by_a_list()
    {
        var button = AddButton(_window, "button", width: 160, height: 30).Object;
        button.AddComponent<Button>();
        Write("Sell all", 0).Transform.SetParent(button.Transform);
        Frames(1);
        Assert.Empty(Proofreader.Read());

        // The list has the greater depth and the same centre, so it lies over the button. The flaw
        // comes from the text on the button and names the list.
        AddButton(_window, "list", depth: 2).Object.AddComponent<ScrollView>();
        Frames(1);

        Assert.Equal("is on a button that list covers", Assert.Single(Proofreader.Read()).Fault);
    }

    [Fact]
    public void Proofreader_reports_a_button_without_text_or_icon()
    {
        var frame = Add<Sprite>(_window, "button", 0, width: 160, height: 30);
        frame.Object.AddComponent<Button>().Style = "main";
        var text = Write("", 0);
        text.Transform.SetParent(frame.Transform);
        var flaw = Assert.Single(Proofreader.Read());
        // The flaw belongs to the button's frame and not to the empty label in it. The frame
        // sprite itself doesn't count as a picture.
        Assert.Equal((frame, "is a button without text or picture"), (flaw.Widget, flaw.Fault));

        text.Text = "Sell all";
        Assert.Empty(Proofreader.Read());
    }

    [Fact]
    public void Proofreader_finds_the_card_behind_a_text()
    {
        var card = AddButton(_window, "card", width: 160, height: 30).Object;
        var text = Write("Skill points", 300);
        Frames(1);
        Assert.Null(Proofreader.Grounds()[text]);

        // The card ends 15 above its centre. A label centred at 20 is beyond that edge; at 10 its
        // centre is inside, which is enough although its upper part still sticks out.
        text.Transform.LocalPosition = new(0, 20, 0);
        Assert.Null(Proofreader.Grounds()[text]);

        text.Transform.LocalPosition = new(0, 10, 0);
        Assert.Same(card, Proofreader.Grounds()[text]);
    }

    /// <summary>
    /// Callers change depth, overflow or parent on the returned label. All labels share one name,
    /// so tests tell them apart by reference.
    /// </summary>
    Label Write(string text, float x)
    {
        var label = Add<Label>(_window, "label", x, width: 160, height: 30);
        label.Text = text;
        return label;
    }
}
