using Engine;
using Engine.Desktop;
using VYRClient;

namespace ClientTests;

public sealed class TrailerTests : LoginGame
{
    static string Trailer
    {
        get
        {
            Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "Without ffmpeg there are no films");
            return Path.Combine(Builder.Repository.FindRoot(), "artifacts", "movies", "trailer01.mp4");
        }
    }

    public override void Dispose()
    {
        TarvikVideoPlayer.Open = null;
        base.Dispose();
    }

    [Fact]
    public void The_login_window_is_hidden_while_the_trailer_plays()
    {
        Open();
        UserFiles.WriteAtomically(GameManager.externalDataPath + "trailer01.mp4", File.ReadAllBytes(Trailer));
        TarvikVideoPlayer.Open = FilmPlayer.Open;
        LoginManager.Instance.PlayTrailer();
        Frames(5);
        Assert.True(Scenes.Find<MediaPlayer>()!.Frame != null);
        Assert.Equal(0, UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Window)!.Alpha);
        Frames(75, 0.1f);
        Assert.True(Scenes.Find<MediaPlayer>() == null);
        Assert.Equal(1, UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Window)!.Alpha);
    }

    [Fact]
    public void The_back_key_skips_the_trailer_without_asking_whether_to_quit()
    {
        Open();
        _ = GameManager.Instance;
        UserFiles.WriteAtomically(GameManager.externalDataPath + "trailer01.mp4", File.ReadAllBytes(Trailer));
        TarvikVideoPlayer.Open = FilmPlayer.Open;
        LoginManager.Instance.PlayTrailer();
        Frames(5);
        PressBack();
        Frames(5);
        Assert.True(Scenes.Find<MediaPlayer>() == null);
        Assert.False(IsBoxShown);
        // Without a film the back key opens the box that asks whether to quit, and closes it again.
        PressBack();
        Frames(5);
        Assert.True(IsBoxShown);
        PressBack();
        Frames(20);
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void The_video_of_the_login_scene_is_activated_and_played()
    {
        Open();
        var video = LoginManager.Instance.video = FilmPlayer.Open(new SceneObject("Video", active: false), Trailer);
        LoginManager.Instance.OnVideoPrepare();
        Frames(5);
        Assert.True(video.IsPlaying);
        Assert.True(video.Frame != null);
    }
}
