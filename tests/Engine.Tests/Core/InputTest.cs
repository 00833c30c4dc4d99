/*
 * Feeds key and touch events between frames and checks in which frame each one shows, then checks
 * settings against the file they are stored in. Reload stands for a restart, as it reads
 * settings.json again.
 */
using System.Numerics;
using Engine;
using TestSupport;

namespace EngineTests;

public sealed class InputTest : HeadlessGame
{
    [Fact]
    public void A_press_and_release_between_two_frames_are_both_seen()
    {
        Input.FeedKey(Key.Escape, true);
        Input.FeedKey(Key.Escape, false);
        Input.FeedTouch(0, new Vector2(5, 6), true);
        Input.FeedTouch(0, new Vector2(7, 6), false);
        Frames(1);
        Assert.True(Input.WentDown(Key.Escape) && Input.IsHeld(Key.Escape));
        Frames(1);
        Assert.True(Input.WentUp(Key.Escape) && !Input.IsHeld(Key.Escape));
        var phases = new List<TouchPhase>();
        // Collecting starts after the second frame, when the key has just gone up. Events keep
        // their order, so the touch begins only now and ends in the next round.
        for (var i = 0; i < 4; i++)
        {
            foreach (var touch in Input.Touches) phases.Add(touch.Phase);
            Frames(1);
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    [Fact]
    public void Settings_come_back_after_a_restart_and_a_broken_file_starts_anew()
    {
        StoredSettings.Set("UserLoginID", "a:b");
        StoredSettings.Set("volume", 0.25f);
        StoredSettings.Reload();
        Assert.Equal(("a:b", 0.25f, 7), (StoredSettings.GetString("UserLoginID"), StoredSettings.GetFloat("volume"), StoredSettings.GetInt("none", 7)));
        File.WriteAllText(Path.Combine(StoredData.Folder, "settings.json"), "{\"cut");
        StoredSettings.Reload();
        Assert.False(StoredSettings.Has("volume"));
    }
}
