/*
 * Plays real films made from the built intro, or broken copies of it, through the game's video
 * player and scenario task, and checks how playback ends. WithFilm is the frame around most tests:
 * it puts a film under a unique name into the user's folder, connects TarvikVideoPlayer.Open to
 * FilmPlayer, runs the test and then looks for a leftover decoder process. That hook is static, so
 * it is cleared even when a test throws. One further test bypasses the player and reads each built
 * film directly, picture by picture.
 */
using Engine;
using Engine.Desktop;
using VYRClient;

namespace ClientTests;

public sealed class FilmTests : ScenarioGame
{
    static string Intro => Path.Combine(Builder.Repository.FindRoot(), "artifacts", "movies", "lobby_intro.mp4");

    /// <summary>Runs <paramref name="test"/> with a film that <paramref name="change"/> makes from the intro, and checks that its decoder process ends.</summary>
    void WithFilm(Func<byte[], byte[]?> change, Action<string> test)
    {
        Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "Without ffmpeg there are no films");
        EnterAt(Village, 100, 90);
        // IsDecoded finds the film's decoder process by this unique name.
        var file = Path.Combine(UserFiles.Folder, "externalData", $"{Guid.NewGuid()}.mp4");
        // When change returns null no file is written, yet the test still gets the name. That is
        // how the "missing" case asks for a film that does not exist.
        if (change(File.ReadAllBytes(Intro)) is { } bytes)
            UserFiles.WriteAtomically(file, bytes);
        TarvikVideoPlayer.Open = FilmPlayer.Open;
        try
        {
            test(Path.GetFileName(file));
        }
        finally
        {
            TarvikVideoPlayer.Open = null;
        }
        // Reached only when the test itself passed, because an exception leaves through the
        // finally block.
        Assert.False(IsDecoded(Path.GetFileName(file)));
    }

    /// <summary>
    /// Looks for the name in the command line of each running process. Without /proc the answer is
    /// false, so callers that expect a decoder must first check for Linux.
    /// </summary>
    static bool IsDecoded(string name) => Directory.Exists("/proc") && Directory.GetDirectories("/proc").Any(process =>
    {
        // A process can end between the listing of /proc and the reading of its cmdline. It then
        // counts as not decoding, instead of failing the test.
        try
        {
            return File.ReadAllText(Path.Combine(process, "cmdline")).Contains(name);
        }
        catch (IOException)
        {
            return false;
        }
    });

    /// <summary>
    /// Encodes the intro again with ffmpeg's x264 encoder, so the result is an ordinary mp4 and no
    /// longer in the form of the game's own films.
    /// </summary>
    static byte[] AsAnotherMakesIt()
    {
        var file = Path.Combine(UserFiles.Folder, "another.mp4");
        Builder.Ffmpeg.Make(file, "-i", Intro, "-c:v", "libx264", "-preset", "ultrafast");
        return File.ReadAllBytes(file);
    }

    /// <summary>
    /// Zeroes a tenth of the film from its middle on, in the array it was given. Of 1000 bytes, 500
    /// to 599 are cleared; the length stays the same, unlike in the "cut" case.
    /// </summary>
    static byte[] Damage(byte[] film)
    {
        film.AsSpan(film.Length / 2, film.Length / 10).Clear();
        return film;
    }

    /// <summary>
    /// Compares both values as one tuple: the video panel must be gone and the Widget panel must be
    /// fully opaque again.
    /// </summary>
    void AssertScreenIsBack() => Assert.Equal((false, 1), (UIManager.IsShown<VideoPlayerUI>(), UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Alpha));

    [Theory]
    [InlineData("whole", "stop")]
    [InlineData("skipped", "stop")]
    [InlineData("another's", "stop")]
    [InlineData("cut", "error")]
    [InlineData("damaged", "error")]
    [InlineData("no film", "error")]
    [InlineData("missing", "error")]
    public void Playing_a_film_ends_with_exactly_one_stop_or_error_callback(string kind, string expected) =>
        WithFilm(bytes => kind switch
        {
            "another's" => AsAnotherMakesIt(),
            "cut" => bytes[..(bytes.Length / 3)],
            "damaged" => Damage(bytes),
            "no film" => [1, 2, 3],
            "missing" => null,
            _ => bytes,
        }, name =>
        {
            List<string> ends = [];
            var video = new TarvikVideoPlayer();
            video.Init(() => ends.Add("stop"), () => ends.Add("error"), isGUIMode: false);
            var began = Clock.Time;
            video.Play(MediaPlayer.FileLocation.RelativeToPersistentDataFolder, "externalData/" + name);
            if (expected == "stop")
            {
                Seconds(1, Coarse);
                var player = Scenes.Find<MediaPlayer>()!;
                Assert.Equal((1280, 720), (player.Frame!.Width, player.Frame.Height));
                // After one second the sound must have advanced by about as much as the game
                // clock; the range allows for start-up and coarse frames.
                Assert.InRange(player.GetComponent<AudioSource>()!.Time, 0.8f, 1.1f);
                // The game's own films play without ffmpeg, which players may lack. Only other films need it.
                Assert.Equal(kind == "another's" && OperatingSystem.IsLinux(), IsDecoded(name));
            }
            if (kind == "skipped")
                Click("VideoPlayerUI/btn_skip");
            Until(() => ends.Count > 0);
            // Measured on the game clock: an unskipped film must end by itself after about seven
            // seconds. A skipped or broken one has no such bound.
            if (kind is "whole" or "another's")
                Assert.InRange(Clock.Time - began, 6.9f, 7.3f);
            // These extra frames give a second callback time to arrive. The comparison with a
            // one-element list would then fail.
            Frames(3);
            Assert.Equal([expected], ends);
            AssertScreenIsBack();
        });

    [Fact]
    public void Every_built_film_plays_moving_pictures_and_sound_without_ffmpeg()
    {
        Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "Without ffmpeg there are no films");
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Intro)!, "*.mp4"))
        {
            var film = PictureFilm.Read(file)!;
            // Four bytes per pixel. The array starts as zeros, so the first picture must differ
            // from an all-zero one, and each later picture from the one before it, because the two
            // buffers are swapped after each read.
            var before = new byte[film.Header.Width * film.Header.Height * 4];
            var now = new byte[film.Header.Width * film.Header.Height * 4];
            var pictures = 0;
            while (film.ReadNext(now))
            {
                Assert.False(now.AsSpan().SequenceEqual(before), $"{file} stands still at picture {pictures}");
                pictures++;
                (before, now) = (now, before);
            }
            // The number of pictures divided by the rate must match the length in the header, so a
            // film that stops early fails here.
            Assert.Equal(film.Header.Length, pictures / film.Header.Rate, 0.01);
            // Searches only the second half of the samples, so sound that breaks off midway is
            // noticed.
            Assert.Contains(film.Header.Sound!.Skip(film.Header.Sound!.Length / 2), static sample => sample != 0);
        }
    }

    [Fact]
    public void A_scenario_and_its_music_continue_after_a_missing_or_stopped_film() => WithFilm(bytes => bytes, name =>
    {
        Until(() => SoundEffect.BGMSoundEffect != null);
        // Two paths have no film behind them; the last is the real one, and only it runs in GUI
        // mode.
        foreach (var path in (string[])["", "missing.mp4", name])
        {
            Said.Clear();
            var graph = Play($"<PlayVideoActionTask _videoPath='{path}' _isGUIMode='{(path == name ? 1 : 0)}'/><SendVYREvent eventName='on'/>");
            Seconds(1, Coarse);
            Assert.Equal(path == name, Gui.Commands.Any(command => command.Kind == GuiKind.Picture));
            // The event stands behind the film in the scenario. It is held back while the real
            // film runs, but has already come through after one second when there is no film.
            Assert.Equal(path == name ? 0 : 1, Said.Count);
            // Stopping the graph is what ends the real film here. The music must then play again,
            // for all three paths.
            graph.StopBehaviour(false);
            Until(() => SoundEffect.BGMSoundEffect is { isPlaying: true });
            AssertScreenIsBack();
        }
    });

    [Fact]
    public void The_film_decoder_process_ends_with_the_game() => WithFilm(bytes => bytes, name =>
    {
        Play($"<PlayVideoActionTask _videoPath='{name}'/>");
        Seconds(0.5f, Coarse);
        App.Reset();
    });
}
