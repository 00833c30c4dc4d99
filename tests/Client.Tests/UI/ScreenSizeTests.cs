/*
 * Changes the screen size while windows are open and checks their layout and touch areas. The
 * broad test compares each window after a change with the same window created at the final size,
 * using PlacesAfter for both. The others probe points with UIEvents.HitAt to see which popup takes
 * a touch there. Sizes are set through Screen.TellSize, and the tests that probe touches let time
 * or frames pass before they look.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Tests that open windows and popups adapt when the game's window changes its size.</summary>
public sealed class ScreenSizeTests : UIGame
{
    /// <summary>
    /// Greatest distance between two sets of corners, in canvas units, over all four numbers
    /// together. One coordinate off by 1 passes, but all four off by 1 give a distance of 2 and
    /// fail.
    /// </summary>
    const float Slack = 1.5f;

    /// <summary>
    /// Width to height is about 0.89, 1.78 and 2.39, so the sizes cover a narrow, a common and a
    /// very wide screen.
    /// </summary>
    static readonly (int Width, int Height) Half = (960, 1080), Usual = (1920, 1080), Wide = (3440, 1440);

    [Fact]
    public void Open_windows_adapt_to_a_new_screen_size()
    {
        // Collects the deviations of all windows, so that one failure reports them together.
        var stray = new List<string>();
        foreach (var path in TemplateTests.AllPaths)
        {
            var name = path["ui/".Length..];
            var className = name[(name.LastIndexOf('/') + 1)..];
            // Skips templates without a UI class of their name, and UIWorld classes.
            if (UIManager.FindType(className, useFullName: false, ignoreCase: false) is not { } type || !type.IsSubclassOf(typeof(UIBase))
                || type.IsSubclassOf(typeof(UIWorld)))
                continue;
            foreach (var (from, to) in new[] { (Usual, Half), (Half, Wide) })
            {
                // The reference: created at the final size, so that its layout never had to adapt.
                var made = PlacesAfter(name, className, to, to);
                foreach (var (part, place) in PlacesAfter(name, className, from, to))
                {
                    // Parts that are drawn in only one of the two cases are not compared.
                    if (made.TryGetValue(part, out var expected) && Vector4.Distance(place, expected) > Slack)
                        stray.Add($"{className}{part}, {from} to {to}: {place:0} for {expected:0}");
                }
            }
        }
        Assert.Empty(stray);
    }

    /// <summary>The cases are one popup of each base class, and a window.</summary>
    [Theory]
    [InlineData(typeof(PopUpInputBoxOkCancel))]
    [InlineData(typeof(PopupCurrency))]
    [InlineData(typeof(PopUpMessageBox))]
    [InlineData(typeof(PopupTalkAsking))]
    [InlineData(typeof(LockProgressScreen))]
    [InlineData(typeof(WindowOption))]
    public void A_popup_covers_the_screen_and_takes_clicks_in_each_size(Type type)
    {
        var popup = type == typeof(PopupTalkAsking)
            ? PopUpCommon.CreateUI<PopupTalkAsking>()! : UI.CreateUI(UIName.OfClass(type.Name)!, parent: null, type.Name, init: true)!;
        popup.Show();
        // Ends with the first size again, to show that the way back works as well.
        foreach (var size in new[] { Usual, Wide, Half, Usual })
        {
            Screen.TellSize(size.Width, size.Height);
            Seconds(0.5f);
            var right = Screen.Width - 3;
            var top = Screen.Height - 3;
            // Points 3 pixels inside each corner. A backdrop that kept its old size would leave
            // some of them free after the screen grows.
            Assert.All((Vector2[])[new(3, 3), new(3, top), new(right, 3), new(right, top)],
                corner => Assert.True(UIEvents.HitAt(corner) is { } hit && hit.Transform.IsUnder(popup.Transform), $"{type.Name} leaves {corner} free at {size}"));
            var buttons = popup.Object.AllInChildren<Button>().FindAll(static button => button.GetComponent<Widget>() is { IsVisible: true });
            // The backdrop must not cover the popup's own buttons.
            Assert.All(buttons, button => Assert.True(UIEvents.CanBePressed(button.Object), $"{button.Name} at {size}"));
        }
    }

    /// <summary>The waiting question lies outside the camera's view, where it does not follow the screen's size.</summary>
    [Fact]
    public void A_queued_question_covers_the_screen_after_its_size_has_changed()
    {
        foreach (var text in (string[])["one", "two"])
            PopupTalkAsking.CreateAskingUI(new VYRShareLib.NPCTalkTriggerData { message = text }, static (_, _) => { });
        Seconds(0.5f);
        // Both questions have the same class, so only the title tells them apart.
        var first = UI.GetUIList().OfType<PopupTalkAsking>().Single(static popup => popup.GetLabel("lbl_title") == "one");
        foreach (var size in new[] { Half, Wide })
        {
            Screen.TellSize(size.Width, size.Height);
            Frames(2);
            Assert.True(UIEvents.HitAt(new Vector2(Screen.Width, Screen.Height) / 2) is { } hit && hit.Transform.IsUnder(first.Transform), $"At {size} the other is in front");
        }
        Press(first, "btn_accept");
        Seconds(0.5f);
        // With the first question gone, the second must have moved into view and fill the new
        // size: its btn_out has to take touches in two opposite corners.
        Assert.True(UIEvents.HitAt(new Vector2(3, 3)) is { Name: "btn_out" });
        Assert.True(UIEvents.HitAt(new Vector2(Screen.Width - 3, Screen.Height - 3)) is { Name: "btn_out" });
    }

    /// <summary>Returns the corners of each drawn widget after a change of the screen's size, in canvas units.</summary>
    static Dictionary<string, Vector4> PlacesAfter(string name, string className, (int Width, int Height) from, (int Width, int Height) to)
    {
        Screen.TellSize(from.Width, from.Height);
        var ui = UI.CreateUI(name, parent: null, className, init: true)!;
        // The window must be open before the size changes, since its reaction to the change is
        // what gets measured.
        ui.Show();
        Screen.TellSize(to.Width, to.Height);
        // The map fits its texture to the panel in the next frame.
        if (ui is WindowMap)
            FrameLoop.Step(0);
        var places = new Dictionary<string, Vector4>();
        foreach (var widget in ui.Object.AllInChildren<Widget>())
        {
            // Leaves out plain Widget objects, which draw nothing themselves, and fully
            // transparent ones.
            if (widget.GetType() == typeof(Widget) || widget.FinalAlpha == 0)
                continue;
            // Two opposite corners are enough to describe the rectangle.
            var (low, _, high, _) = widget.WorldCorners;
            places.TryAdd(PathOf(widget.Transform, ui.Transform), new Vector4(low.X, low.Y, high.X, high.Y) * Screen.Height / 2 / UIRoot.PixelsPerUnit);
        }
        // Deletes the window, so that the next one is measured without it.
        UI.DeleteUI(ui.ID);
        return places;
    }

    /// <summary>
    /// Builds a path from names and sibling indices, such as "/panel 0/btn_ok 2", and gives an
    /// empty string for the top itself. The index keeps siblings of the same name apart, so parts
    /// can be matched between two instances. The transform must lie under top, or the recursion
    /// runs out of parents.
    /// </summary>
    static string PathOf(Transform at, Transform top) => at == top ? "" : $"{PathOf(at.Parent!, top)}/{at.Object.Name} {at.SiblingIndex}";
}
