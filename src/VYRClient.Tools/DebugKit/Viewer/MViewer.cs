using Engine;
using M;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The log viewer, which F1 or a double click on its box opens.</summary>
public class MViewer : Component, IEachFrame, IGuiPass
{
    public const int GUIDepth = -100;

    const int WindowId = 1000;

    public bool isOpen;

    readonly Action _drawBox;
    Rect _closedWindowRect = new(10, 10, 50, 50);
    float deltaTime = 1 / 60f;

    public MViewer()
    {
        gui = new MViewerGUI { ActionClose = () => isOpen = false };
        _drawBox = DrawBox;
    }

    public MViewerGUI gui { get; }

    /// <summary>Moves the small box that is shown while the viewer is closed.</summary>
    public void PlaceBox(float x, float y) => _closedWindowRect = _closedWindowRect with { X = x, Y = y };

    public void addLogData(MLogData record) => gui.addLogData(record);

    void IEachFrame.EachFrame()
    {
        deltaTime += (Clock.RealDelta - deltaTime) * 0.1f;
        isOpen ^= Input.WentDown(Key.F1);
    }

    void IGuiPass.DrawGui()
    {
        BeginPass(darkWhiteColor);
        Gui.Depth = GUIDepth;
        if (isOpen)
            gui.DrawGUI();
        else
            _closedWindowRect = Gui.Window(WindowId, _closedWindowRect, _drawBox, Style("RoundUnderlineBox"));
    }

    void DrawBox()
    {
        Gui.Label(_closedWindowRect, $"{deltaTime * 1000:0.0} ms\n({1 / deltaTime:0.} fps)", Style("FrameTime"));
        if (Gui.WentDown && Gui.IsOver(_closedWindowRect) && MUtilEngine.CheckGUIDoubleClick(Gui.Pointer))
            isOpen = true;
    }
}
