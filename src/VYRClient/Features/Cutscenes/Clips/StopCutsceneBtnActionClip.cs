/*
 * Offers a skip button for as long as the clip runs, in one of two ways. With isUseGUIBtn, it
 * subscribes to the director's drawing event and paints the button itself; otherwise it opens
 * CutsceneSkipUI and hands it the cutscene. Exit undoes whichever way was used.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows a button that ends the whole cutscene.</summary>
public class StopCutsceneBtnActionClip : CutsceneClip
{
    public bool isUseGUIBtn;

    DirectorGui? _gui;
    float _timeOfUpdate;

    public StopCutsceneBtnActionClip()
    {
        length = 2;
        blendIn = 0.25f;
        blendOut = 0.25f;
    }

    public override string Info => $"<i>'StopCutsceneBtn({(isUseGUIBtn ? "GUI btn" : "Prefab btn")})'</i>";

    protected override void OnEnter()
    {
        if (isUseGUIBtn)
        {
            // Kept so that exit unsubscribes from the same object.
            _gui = DirectorGui.Current;
            _gui.Drawing += DrawButton;
        }
        else if (UIManager.IsInstall && UIManager.Open<CutsceneSkipUI>() is { } window)
        {
            window.SetDirector(Cutscene);
        }
    }

    protected override void OnUpdate(float localTime) => _timeOfUpdate = localTime;

    protected override void OnExit()
    {
        if (isUseGUIBtn)
            _gui!.Drawing -= DrawButton;
        else if (UIManager.IsInstall)
            UIManager.Hide<CutsceneSkipUI>();
    }

    void DrawButton()
    {
        // Follows the blend times: the button fades in and out over 0.25 seconds by default.
        var alpha = Captions.Ease(Captions.Easing.QuadraticInOut, WeightAt(_timeOfUpdate));
        Gui.Color = Color.White.WithAlpha(alpha);
        if (Gui.Button(new Rect(X: Screen.Width - 110, Y: 30, Width: 100, Height: 25), "Skip"))
            Cutscene.Stop();
        // Restores the color, so that later drawing is not faded too.
        Gui.Color = Color.White;
    }
}
