using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The log viewer's open panel, with the tabs for log, watches and commands.</summary>
public class MViewerGUI
{
    public enum ViewerType { LOG, WATCH, COMMAND }

    public Action? ActionClose;

    readonly MLayoutToolbar _toolbar = new();
    readonly MLogGUI _logGUI;
    readonly MWatchGUI _watchGUI;
    readonly MCommandGUI _commandGUI;
    /// <summary>The panel's height as a fraction of the screen's.</summary>
    float _windowHeight = 0.75f;

    public MViewerGUI()
    {
        var isEditorMode = DowlitEditorHelper.isEditorMode;
        var height = GetButtonHeight(isEditorMode);
        // The getter loads the styles that the toolbar and the tabs use.
        _ = logViewerSkin;
        _toolbar.addItem("LOG", RoundBoxLeftStyle, 50, height);
        _toolbar.addItem("WATCH", RoundBoxMiddleStyle, 70, height);
        _toolbar.addItem("COMMAND", RoundBoxRightStyle, 90, height);
        _toolbar.selectedIndex = (int)ViewerType.LOG;
        _logGUI = new MLogGUI(isEditorMode);
        _watchGUI = new MWatchGUI(isEditorMode);
        _commandGUI = new MCommandGUI();
    }

    public ViewerType viewerType => (ViewerType)_toolbar.selectedIndex;

    /// <summary>Whether the game's clock stands still. Read from the clock, because <see cref="VYRClient.Debug.Break"/> can stop it too.</summary>
    static bool _isPaused => Clock.Scale == 0;

    public void addLogData(MLogData record) => _logGUI.addLogData(record);
    [PublicAPI] public void logDataFilterForce() => _logGUI.logDataFilterForce();
    [PublicAPI] public void ClearLog() => _logGUI.Clear();
    [PublicAPI] public void RemoveEngineComplierLog() => _logGUI.RemoveEngineComplierLog();
    [PublicAPI] public void ResetScrollViewHeight() => _logGUI.ResetScrollViewHeight();
    [PublicAPI] public void CheckFrameWidth() => _logGUI.CheckFrameWidth();

    public void DrawGUI()
    {
        Gui.BackgroundColor = brightGrayColor;
        using var panel = GuiLayout.Area(new Rect(10, 10, ModifyedSceneWidth - 20, ModifyedSceneHeight * _windowHeight - 20), Style("Box"));
        DrawHeader();
        switch (viewerType)
        {
            case ViewerType.LOG: _logGUI.DrawGUI(); break;
            case ViewerType.WATCH: _watchGUI.DrawGUI(); break;
            case ViewerType.COMMAND: _commandGUI.DrawGUI(); break;
        }
    }

    void DrawHeader()
    {
        using var row = GuiLayout.Row();
        Gui.BackgroundColor = deepDarkWhiteColor;
        _toolbar.DrawGUI();
        GuiLayout.FlexibleSpace();
        Gui.BackgroundColor = _isPaused ? SkyColor : deepDarkWhiteColor;
        if (GuiLayout.Button("<b>||</b>", width: (30, 50), height: 25))
            Clock.Scale = _isPaused ? 1 : 0;
        Gui.BackgroundColor = deepDarkWhiteColor;
        GuiLayout.FlexibleSpace();
        _windowHeight = GuiLayout.HorizontalSlider(_windowHeight, left: 0.3f, right: 1, Style("Box"), Style("GrayBox"), width: (30, 80), height: 25);
        if (ActionClose is not null && GuiLayout.Button("X", width: 30, height: 25))
            ActionClose();
    }
}
