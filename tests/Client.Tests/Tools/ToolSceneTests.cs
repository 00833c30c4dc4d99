/*
 * Checks the texts that developer tools and the frame counter draw on the screen. The tool scenes
 * come from an extra scene source, which a test adds before loading and Dispose takes away again.
 * Texts are then searched among the drawn ones after a few frames.
 */
using Dowlit;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Opens the scenes of developer tools, and checks where their texts are.</summary>
public sealed class ToolSceneTests : ZoneGame
{
    /// <summary>
    /// Runs after both tests, including the one that never adds the source.
    /// </summary>
    public override void Dispose()
    {
        Scenes.RemoveSource(DevTools.Scenes);
        base.Dispose();
    }

    [Theory]
    [InlineData("walk", "Speed : ", "position: ", "Speed Up", "Speed Down")]
    [InlineData("json", "Warrior")]
    public void Tool_texts_do_not_overlap_the_log_viewer(string tool, params string[] readout)
    {
        Scenes.AddSource(DevTools.Scenes);
        new SceneObject("Viewer").AddComponent<MViewer>();
        Scenes.LoadAsync(DevTools.Find(tool)!.SceneName, additive: true);
        Frames(10);
        // Single also fails if a text is missing or drawn twice.
        var areas = Array.ConvertAll([" fps", .. readout], text => Gui.Texts().Single(shown => shown.Text.Contains(text)).Area);
        var line = Screen.Height / 36f;
        // Each area overlaps itself, so a count of 1 means that it touches no other.
        Assert.All(areas, area => Assert.True(area.Height > line && areas.Count(other => area.Overlaps(other)) == 1));
    }

    [Fact]
    public void The_frame_counter_of_the_game_belongs_to_the_overlay_and_counts_only_monsters()
    {
        const int Slime = 1001;
        Enter(new Hero { ZoneId = Village });
        Stage.Spawn(Slime);
        var loader = SceneLoader.Instance;
        // The monster count alone must not bring up the counter; that takes showCampanyInfo.
        loader.mobCount = true;
        Frames(5);
        Assert.Empty(Rates());
        loader.showCampanyInfo = true;
        Frames(2);
        // The number behind "fps" is the count of monsters: 1 for the slime, with the hero left
        // out.
        Assert.EndsWith(" fps  1", Assert.Single(Rates()), StringComparison.Ordinal);

        loader.showCampanyInfo = false;
        // With the overlay off, a counter on an object of its own must still be drawn, and only
        // once.
        new SceneObject("Tool").AddComponent<FPSCounter>();
        Frames(2);
        Assert.Single(Rates());

        static IEnumerable<string> Rates() =>
            Gui.Commands.Where(static command => command.Kind == GuiKind.Text).Select(static command => command.Text).Where(static text => text.Contains(" fps"));
    }
}
