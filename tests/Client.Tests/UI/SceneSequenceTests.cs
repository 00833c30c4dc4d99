/*
 * Tests overlays that lead the player through numbered scenes, and tutorials built on them.
 * ShowOverlay writes a small template for a probe class, shows it and waits until it accepts taps.
 * The tests then press the overlay or a message box beneath it, and compare the current scene, the
 * recorded scene changes in Told and the answers of the box in _answers.
 */
using VYRClient;

namespace ClientTests;

public sealed class SequenceProbe : SceneSequenceUi
{
    public readonly List<string> Told = [];

    public string Current => _currentScene?.uiEventKey ?? "";
    protected override void OnScene(Scene scene) => Told.Add(scene.uiEventKey);
    protected override void OnClose() => Told.Add("close");
}

public sealed class TutorialProbe : TutorialUiBase
{
    public string Current => _currentScene?.uiEventKey ?? "";

    protected override void OnInit()
    {
        base.OnInit();
        // Keeps other windows open when the tutorial starts and ends, because the test needs the
        // message box beneath it. Scene 3 is registered as one that the player completes by
        // pressing the target itself.
        _isCloseOtherUIsWhenClose = _isCloseOtherUIsWhenFirstScene = false;
        _interactiveTouchSceneNumbers.Add(3);
    }
}

public sealed class SceneSequenceTests : UIGame
{
    readonly List<string> _answers = [];

    T ShowOverlay<T>(string children) where T : UIBase
    {
        Written["Probe/" + typeof(T).Name] = $"<ui fill=\"1\">{children}</ui>";
        var overlay = UI.ShowUI<T>("Probe/" + typeof(T).Name)!;
        // A sequence ignores taps right after it opens, so a test that pressed at once would have
        // no effect.
        Frames(2);
        return overlay;
    }

    [Fact]
    public void Taps_lead_through_all_scenes_of_a_sequence()
    {
        var overlay = ShowOverlay<SequenceProbe>("""
            <obj key="scene_1" fill="1" touch="1"/><obj key="bg"/><obj key="scene_2" fill="1" touch="1"/>
            <obj key="backboard_a" w="200" h="200" touch="1"/><obj key="scene_3" fill="1" off="1"/>
            """);
        Assert.True(overlay.GetVisible("scene_1"));
        Assert.False(overlay.GetVisible("scene_2"));
        // The backboard takes the touch but must not lead to the next scene.
        Press(overlay, "backboard_a");
        Assert.Equal("scene_1", overlay.Current);
        overlay.GetUIEventObject("scene_1")!.SendMessageClick();
        overlay.GoPrevScene();
        overlay.GoNextScene();
        overlay.GoNextScene();
        Assert.Equal("scene_3", overlay.Current);
        // Going on from the last scene closes the overlay. One frame later, the manager no longer
        // knows it.
        overlay.GoNextScene();
        Frames(1);
        Assert.Equal(["scene_1", "scene_2", "scene_1", "scene_2", "scene_3", "close"], overlay.Told);
        Assert.Null(UI.GetUI("Probe/SequenceProbe"));
    }

    [Fact]
    public void A_tap_closes_a_sequence_without_scenes_but_only_after_its_start()
    {
        Written["Probe/SequenceProbe"] = """<ui fill="1"><obj key="anywhere" fill="1" touch="1"/></ui>""";
        var overlay = UI.ShowUI<SequenceProbe>("Probe/SequenceProbe")!;
        // This click comes before the first frame and must be ignored. The same tap closes the
        // overlay two frames later.
        overlay.GetUIEventObject("anywhere")!.SendMessageClick();
        Frames(2);
        Assert.True(UI.IsShow("Probe/SequenceProbe"));
        Press(overlay, "anywhere");
        Assert.False(UI.IsShow("Probe/SequenceProbe"));
    }

    [Fact]
    public void A_scene_can_pass_taps_to_the_button_below_and_closes_when_the_hero_dies()
    {
        PopUpMessageBox.Show("", "below", PopUpMessageBox.ePopupType.OkCancel, (result, _) => _answers.Add($"{result}"));
        var overlay = ShowOverlay<SequenceProbe>("""<obj key="scene_1"/><obj key="scene_2"/><obj key="throwevent_x" fill="1" touch="1"/>""");
        // The full-screen object lies over the box, yet one press must do both: answer the box and
        // lead to the next scene.
        Press(Box!, "btn_ok2");
        Assert.Equal(["Ok"], _answers);
        Assert.Equal("scene_2", overlay.Current);
        // The death of the hero closes the overlay even though scene 2 is still open.
        EventManager.Trigger.GetUnitTrigger().OnPlayerDead();
        Assert.False(UI.IsShow("Probe/SequenceProbe"));
    }

    [Fact]
    public void A_tutorial_waits_for_a_press_on_its_target()
    {
        PopUpMessageBox.Show("", "below", PopUpMessageBox.ePopupType.OkCancel, (result, _) => _answers.Add($"{result}"));
        var lesson = ShowOverlay<TutorialProbe>("""
            <obj key="scene_3"><obj key="target_scene3" w="10" h="10"/><obj key="scene3_touch" fill="1" touch="1"/></obj><obj key="scene_4"/>
            """);
        Assert.True(lesson.TryAttachTo("target_scene3", Box!, "btn_ok2"));
        // The back button counts as handled, but neither the tutorial nor the box may close.
        Assert.True(UI.OnBtnBack());
        Assert.True(UI.IsShow("Probe/TutorialProbe"));
        Assert.True(IsBoxShown);
        Seconds(1); // a tutorial ignores clicks at first
        // A press beside the target reaches nothing: the scene stays, and the box gets no Cancel,
        // as the single answer "Ok" below shows.
        Press(Box!, "btn_cancel2");
        Assert.Equal("scene_3", lesson.Current);
        Press(Box!, "btn_ok2");
        Assert.Equal("scene_4", lesson.Current);
        Assert.Equal(["Ok"], _answers);
        Frames(1);
        // The mark must let go of its target once its scene is over.
        Assert.False(lesson.HasFollowTarget("target_scene3"));
        // Ending the tutorial has to release the window stack and the global tutorial flag, or
        // later windows would still be treated as locked.
        lesson.OnGraphFinish(false);
        Assert.False(UI.IsLockStack());
        Assert.False(UI.isOnTutorial);
    }

    [Fact]
    public void A_mark_is_attached_once_its_target_is_shown()
    {
        var overlay = ShowOverlay<SequenceProbe>("""<obj key="scene_1"/><obj key="mark"/>""");
        // The target does not exist yet, so the request has to wait. The callback must not run
        // during the first second, and must run exactly once within 0.3 seconds after the box
        // opens.
        overlay.ReserveTrySetAttachTo("mark", UIName.POPUP_MESSAGE_BOX, "btn_ok", () => _answers.Add("attached"));
        Seconds(1);
        Assert.Empty(_answers);
        PopUpMessageBox.Show("", "", PopUpMessageBox.ePopupType.Ok);
        Seconds(0.3f);
        Assert.Equal(["attached"], _answers);
        Assert.True(overlay.TryGetUIEventObjFollowTarget("mark", out var target));
        Assert.Equal("btn_ok", target.EventKey);
    }
}
