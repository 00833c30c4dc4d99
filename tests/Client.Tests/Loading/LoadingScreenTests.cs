/*
 * Drives a LoadingManager by hand to check its progress bar, progress text, tips, background
 * pictures and message box. The constructor opens the loading scene and stops the coroutines of
 * its LoadingManager, so that values change only when a test sets them or lets frames pass. The
 * scene source is static and is removed again in Dispose.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The loading screen alone, while no loading step runs.</summary>
public sealed class LoadingScreenTests : UIGame
{
    static readonly BuiltInScenes Program = ClientScenes.All;

    readonly LoadingManager _loading;

    public LoadingScreenTests()
    {
        Scenes.AddSource(Program);
        // Must be cleared before the scene opens, so that each test gets the first loading screen
        // of a run.
        LoadingManager.initLoadingManager = false;
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        FrameLoop.Step(0);
        _loading = Scenes.Find<LoadingManager>()!;
        _loading.StopAllCoroutines();
    }

    public override void Dispose()
    {
        Scenes.RemoveSource(Program);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    static Texture Picture(string name) => new(name, 1, 1, [255, 255, 255, 255]);

    [Fact]
    public void The_loading_bar_adds_up_the_steps_by_their_weights()
    {
        // Half of the download step gives 0.95 × 0.9 × 0.5 = 0.4275, shown rounded as 43%. The
        // finished data step adds 0.95 × 0.05, which makes 0.475.
        _loading.SetProgress(eLoadingProcessType.DownloadAssetBundle, 0.5f);
        Assert.Equal(0.4275f, _loading.progressBar!.Value, 4);
        Assert.Equal("43%", _loading.progressBarLabel!.Text);
        _loading.AddProgress(eLoadingProcessType.DataLoad, 1);
        Assert.Equal(0.95f * 0.5f, _loading.progressBar.Value, 4);

        // The first screen has set the flag, so the screen opened next counts as a later one.
        // There, a finished Unload and half of SceneLoad fill the bar to 0.475.
        Assert.True(LoadingManager.initLoadingManager);
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        FrameLoop.Step(0);
        var later = Scenes.Find<LoadingManager>()!;
        later.StopAllCoroutines();
        later.SetProgress(eLoadingProcessType.Unload, 1);
        later.SetProgress(eLoadingProcessType.SceneLoad, 0.5f);
        Assert.Equal(0.95f * 0.5f, later.progressBar!.Value, 4);
    }

    [Fact]
    public void A_dot_is_added_to_the_progress_text_every_second()
    {
        _loading.StartLoadingProcess();
        _loading.SetProgressText("");
        Assert.Equal("Loading", _loading.progressLabel!.Text);
        var seen = new List<string>();
        for (var second = 0; second < 4; second++)
        {
            // Ten frames of 0.1 s make one second. The text ends in one to three dots, padded with
            // spaces to three characters, so the slice has a fixed width and the fourth value
            // repeats the first.
            Frames(10, 0.1f);
            seen.Add(_loading.progressLabel.Text[^3..]);
        }
        Assert.Equal([".. ", "...", ".  ", ".. "], seen);
    }

    [Fact]
    public void Missing_or_adult_only_loading_tips_keep_the_old_background()
    {
        var before = Picture("before");
        _loading.SetTexture(before);
        // The cases are no list, an empty list, a tip for adults whose texture does exist, and a
        // texture that cannot be found.
        foreach (var tips in (List<LoadingSceneTip>?[])[null, [], [new() { tip = ["TipAdultOnly"], texture = "loading/loading_forest" }], [new() { texture = "no/such" }]])
        {
            _loading.ShowLoadingTip(new LoadingSceneData { cTips = tips });
            Assert.Same(before, _loading.backGroundTex!.MainTexture);
        }
        _loading.ShowLoadingTip(new LoadingSceneData { cTips = [new() { tip = ["LoadingTip_1_1"], texture = "loading/loading_forest" }] });
        Assert.Equal("loading_forest", _loading.backGroundTex!.MainTexture!.Name);
        Assert.Equal(("속삭이는 숲길", Localization.Get("LoadingTip_1_1")), (_loading.captionTitle!.Text, _loading.captionText!.Text));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0.5f, true)]
    public void The_previous_loading_picture_is_removed_unless_the_screen_is_fading(float screen, bool isKept)
    {
        _loading.SetTexture(Picture("one"));
        Seconds(2);
        _loading.SetTexture(Picture("two"));
        Seconds(0.5f);
        // The alpha changes half a second after the second picture was set. In the following two
        // seconds an opaque panel drops the first picture, while a half transparent one keeps both
        // the object behind and the texture in front.
        _loading.loadingPanel!.Alpha = screen;
        Seconds(2);
        var drift = _loading.backGroundTex!.GetComponent<DriftingPicture>()!;
        Assert.Equal((isKept, isKept), (drift.Behind!.Active, drift.Before!.MainTexture != null));
    }

    [Fact]
    public void The_loading_message_box_can_be_cancelled_once_and_closes_by_its_condition()
    {
        var box = _loading.msgBox!;
        var closes = false;
        var cancelled = 0;
        box.ShowMessageBox("t", "m", "ok", "cancel", onOK: null, () => cancelled++, () => closes);
        Frames(5, 0.1f);
        Assert.Equal("m.", box.labelMsg!.Text);
        Frames(10, 0.1f);
        Assert.Equal("m..", box.labelMsg.Text);
        for (var press = 0; press < 2; press++)
        {
            Input.FeedKey(Key.Escape, down: true);
            Frames(1);
            Input.FeedKey(Key.Escape, down: false);
            Frames(1);
        }
        // Two presses of Escape call the cancel action once. The box stays open, because it was
        // given a closing condition that is still false; once that turns true, it closes without
        // another call.
        Assert.Equal((1, true), (cancelled, box.Object.Active));
        closes = true;
        Frames(1);
        Assert.Equal((1, false), (cancelled, box.Object.Active));

        Press(_loading.Object);
        // Without a closing condition, the cancel button closes the box itself, and the new box
        // can be cancelled again, which brings the count to 2.
        box.ShowMessageBox("t", "m", "ok", "cancel", onOK: null, () => cancelled++, onCheckAutoClose: null);
        Frames(30);
        Press(box.goBtnCancle!);
        Assert.Equal((2, false), (cancelled, box.Object.Active));
    }
}
