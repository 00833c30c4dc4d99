using Engine;
using Engine.Desktop;
using VYRClient;

namespace ClientTests.Fx;

public sealed class FilmTests : ScenarioGame
{
    static string Intro => Path.Combine(Builder.Repository.FindRoot(), "artifacts", "movies", "lobby_intro.mp4");

    /// <summary>Plays a file of this test's own, so that its decoders can be told from all others.</summary>
    void WithFilm(Func<byte[], byte[]?> change, Action<string> test)
    {
        Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "Without ffmpeg there are no films");
        EnterAt(Village, 100, 90);
        var file = Path.Combine(StoredData.Folder, "externalData", $"{Guid.NewGuid()}.mp4");
        if (change(File.ReadAllBytes(Intro)) is { } bytes)
            StoredData.WriteWhole(file, bytes);
        TarvikVideoPlayer.Open = FilmPlayer.Open;
        try
        {
            test(Path.GetFileName(file));
        }
        finally
        {
            TarvikVideoPlayer.Open = null;
        }
        Assert.False(IsDecoded(Path.GetFileName(file)));
    }

    static bool IsDecoded(string name) => Directory.Exists("/proc") && Directory.GetDirectories("/proc").Any(process =>
    {
        try
        {
            return File.ReadAllText(Path.Combine(process, "cmdline")).Contains(name);
        }
        catch (IOException)
        {
            return false;
        }
    });

    void AssertScreenIsBack() => Assert.Equal((false, 1), (UIManager.IsShown<VideoPlayerUI>(), UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Alpha));

    [Theory]
    [InlineData("whole", "stop")]
    [InlineData("skipped", "stop")]
    [InlineData("cut", "error")]
    [InlineData("no film", "error")]
    [InlineData("missing", "error")]
    public void A_film_ends_once_and_in_its_own_way(string kind, string expected) =>
        WithFilm(bytes => kind switch { "cut" => bytes[..(bytes.Length / 3)], "no film" => [1, 2, 3], "missing" => null, _ => bytes }, name =>
        {
            List<string> ends = [];
            var video = new TarvikVideoPlayer();
            video.Init(() => ends.Add("stop"), () => ends.Add("error"), false);
            var began = Clock.Time;
            video.Play(MediaPlayer.FileLocation.RelativeToPersistentDataFolder, "externalData/" + name);
            if (expected == "stop")
            {
                Seconds(1, Coarse);
                var player = Scenes.Find<MediaPlayer>()!;
                Assert.Equal((1280, 720), (player.Frame!.Width, player.Frame.Height));
                Assert.InRange(player.GetComponent<AudioSource>()!.Time, 0.8f, 1.1f);
                Assert.True(IsDecoded(name) || !OperatingSystem.IsLinux());
            }
            if (kind == "skipped")
                Click("VideoPlayerUI/btn_skip");
            Until(() => ends.Count > 0);
            if (kind == "whole")
                Assert.InRange(Clock.Time - began, 6.9f, 7.3f);
            Frames(3);
            Assert.Equal([expected], ends);
            AssertScreenIsBack();
        });

    [Fact]
    public void A_scenario_goes_on_with_music_whatever_becomes_of_its_film() => WithFilm(bytes => bytes, name =>
    {
        Until(() => SoundEffect.BGMSoundEffect != null);
        foreach (var path in (string[])["", "missing.mp4", name])
        {
            Said.Clear();
            var graph = Play($"<PlayVideoActionTask _videoPath='{path}' _isGUIMode='{(path == name ? 1 : 0)}'/><SendVYREvent eventName='on'/>");
            Seconds(1, Coarse);
            Assert.Equal(path == name, Gui.Commands.Any(command => command.Kind == GuiKind.Picture));
            Assert.Equal(path == name ? 0 : 1, Said.Count);
            graph.StopBehaviour(false);
            Until(() => SoundEffect.BGMSoundEffect is { isPlaying: true });
            AssertScreenIsBack();
        }
    });

    [Fact]
    public void No_decoder_outlives_the_game() => WithFilm(bytes => bytes, name =>
    {
        Play($"<PlayVideoActionTask _videoPath='{name}'/>");
        Seconds(0.5f, Coarse);
        App.Reset();
    });
}
