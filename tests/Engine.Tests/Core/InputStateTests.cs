/*
 * Checks that quick input is not lost between frames and that stored settings outlast reloads,
 * damage and a second running game. Input is fed first and becomes visible only when Frames runs.
 * The settings tests edit settings.json directly and call Reload, which forgets the values in
 * memory, so what is read afterwards comes from the file.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class InputStateTests : HeadlessGame
{
    [Fact]
    public void A_press_and_release_between_two_frames_are_both_seen()
    {
        Input.FeedKey(Key.Escape, down: true);
        Input.FeedKey(Key.Escape, down: false);
        Input.FeedTouch(0, new Vector2(5, 6), down: true);
        Input.FeedTouch(0, new Vector2(7, 6), down: false);
        Frames(1);
        Assert.True(Input.WentDown(Key.Escape));
        Assert.True(Input.IsHeld(Key.Escape));
        Frames(1);
        Assert.True(Input.WentUp(Key.Escape));
        Assert.False(Input.IsHeld(Key.Escape));
        var phases = new List<TouchPhase>();
        // Two frames have already run, yet Began is still seen here. The key's release was held
        // back to the second frame, and the touch fed after it had to wait behind it. Its own
        // release then comes a frame later, and the last two rounds see no touch.
        for (var i = 0; i < 4; i++)
        {
            foreach (var touch in Input.Touches)
                phases.Add(touch.Phase);
            Frames(1);
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    [Fact]
    public void Stored_settings_survive_a_restart_and_a_damaged_file_is_reset()
    {
        StoredSettings.Set("UserLoginID", "a:b");
        StoredSettings.Set("volume", 0.25f);
        StoredSettings.Reload();
        Assert.Equal(("a:b", 0.25f, 7), (StoredSettings.GetString("UserLoginID"), StoredSettings.GetFloat("volume"), StoredSettings.GetInt("none", 7)));
        File.WriteAllText(Path.Combine(UserFiles.Folder, "settings.json"), "{\"cut");
        StoredSettings.Reload();
        Assert.False(StoredSettings.Has("volume"));
    }

    [Fact]
    public void Stored_settings_that_are_null_have_their_default_value()
    {
        File.WriteAllText(Path.Combine(UserFiles.Folder, "settings.json"), """{"language":null,"count":null,"volume":null}""");
        StoredSettings.Reload();
        Assert.Equal("ko", StoredSettings.GetString("language", "ko"));
        Assert.Equal(7, StoredSettings.GetInt("count", 7));
        Assert.Equal(0.5f, StoredSettings.GetFloat("volume", 0.5f));
    }

    [Fact]
    public void Two_games_of_one_user_keep_each_others_settings()
    {
        var file = Path.Combine(UserFiles.Folder, "settings.json");
        StoredSettings.Set("mine", 1);
        StoredSettings.Set("old", 1);
        // Plays the part of the other game, which adds theirs behind this one's back. Delete must
        // then merge with the file: writing only the values in memory would lose theirs.
        File.WriteAllText(file, """{"mine":"1","old":"1","theirs":"2"}""");
        StoredSettings.Delete("old");
        StoredSettings.Reload();
        Assert.Equal((1, 2, false), (StoredSettings.GetInt("mine"), StoredSettings.GetInt("theirs"), StoredSettings.Has("old")));

        // A folder in place of the temporary file makes writing fail. Unsaved settings must stay in memory until the next write.
        var inTheWay = Directory.CreateDirectory($"{file}.{Environment.ProcessId}.new");
        StoredSettings.Set("mine", 3);
        ExpectError("The settings cannot be stored");
        StoredSettings.Set("next", 4);
        ExpectError("The settings cannot be stored");
        Assert.Equal((3, 4), (StoredSettings.GetInt("mine"), StoredSettings.GetInt("next")));
        inTheWay.Delete();
        // With the folder gone, this one write must also bring the two values that failed before
        // to the file, which the Reload after it proves.
        StoredSettings.Set("last", 5);
        StoredSettings.Reload();
        Assert.Equal(3, StoredSettings.GetInt("mine"));
        Assert.Equal(4, StoredSettings.GetInt("next"));
        Assert.Equal(5, StoredSettings.GetInt("last"));
        Assert.Equal(2, StoredSettings.GetInt("theirs"));
    }
}
