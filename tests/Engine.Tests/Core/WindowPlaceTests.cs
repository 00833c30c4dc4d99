using Engine;

namespace EngineTests;

/// <summary>Tests that a new window opens with the size, position and state of the last one.</summary>
public sealed class WindowPlaceTests : HeadlessGame
{
    static readonly Rect Desktop = new(0, 0, 2560, 1400), Second = new(2560, 0, 1920, 1080), Laptop = new(0, 0, 1280, 690);

    static readonly WindowPlace Free = new(100, 80, 1500, 900), Screenful = new(0, 0, 2560, 1440);

    static WindowPlace OpenAnew(params Rect[] screens)
    {
        // Drops all settings that are not stored yet, as a crash does.
        StoredSettings.Reload();
        return WindowPlace.ForOpening(screens, 1);
    }

    [Fact]
    public void The_first_window_is_smaller_than_the_desktop_or_maximised_on_a_small_one()
    {
        Assert.Equal(new(96, 54, 1728, 972), OpenAnew(new Rect(0, 0, 1920, 1080)));
        Assert.True(OpenAnew(Laptop).IsMaximised);
    }

    [Fact]
    public void Window_size_position_and_full_screen_are_restored_even_after_a_crash()
    {
        var memory = new WindowMemory(OpenAnew(Desktop));
        void Stay(WindowPlace now)
        {
            for (var frame = 0; frame < 60; frame++)
                memory.Follow(now, 1 / 60f);
        }

        Stay(Free);
        Assert.Equal(Free, OpenAnew(Desktop));
        // The system reports the size of a maximised window before its state. That size must not be stored as the normal size.
        memory.Follow(Screenful, 0.02f);
        Stay(Screenful with { IsMaximised = true });
        Assert.Equal(Free with { IsMaximised = true }, OpenAnew(Desktop));
        Stay(Screenful with { IsFullScreen = true });
        Assert.Equal(Free with { IsMaximised = true, IsFullScreen = true }, OpenAnew(Desktop));
        Stay(Screenful with { IsMaximised = true });
        Stay(Free);
        Assert.Equal(Free, OpenAnew(Desktop));
        // A change right before the game ends is stored too.
        memory.Follow(Screenful with { IsFullScreen = true }, 0.02f);
        memory.SaveIfChanged();
        Assert.Equal(Free with { IsFullScreen = true }, OpenAnew(Desktop));
    }

    [Fact]
    public void A_window_never_opens_outside_of_the_connected_screens()
    {
        (Free with { X = 2700 }).Store();
        Assert.Equal(2700, OpenAnew(Desktop, Second).X);
        Assert.Equal(WindowPlace.ForOpening([Desktop], 1), OpenAnew(Desktop));
        Assert.InRange(OpenAnew(Desktop).X, 0, 400);
        (Free with { X = 0, Y = 0, Width = 2500 }).Store();
        Assert.True(OpenAnew(Laptop).IsMaximised);
        Free.Store();
        Assert.Equal(Free with { X = 36, Y = 60 }, OpenAnew(new Rect(0, 0, 1536, 960)));
        // Its title bar would lie above the screen.
        (Free with { X = 50, Y = 100, Width = 1280, Height = 720 }).Store();
        Assert.True(OpenAnew(new Rect(0, 0, 1366, 728)).IsMaximised);
        (Free with { X = 2200 }).Store();
        Assert.Equal(2200, OpenAnew(Desktop, Second).X);
        (Free with { X = 2700, IsMaximised = true }).Store();
        Assert.True(OpenAnew(Desktop).IsMaximised);
        StoredSettings.Set("window", "1 2 x");
        Assert.Equal(1728, OpenAnew(new Rect(0, 0, 1920, 1080)).Width);
    }
}
