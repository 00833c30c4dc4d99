/*
 * Minimal UI classes that other tests create from templates or by type. The window and popup
 * probes append a line per event to the shared list UIManagerTests.Told, so the order of lines
 * there is the order of calls. The toast and card probes keep their records in the instance
 * instead.
 */
using VYRClient;

namespace ClientTests;

// Test windows that record their events, one for each kind of UI. UIManager finds their classes by name.

public class WindowProbe : UIWindow
{
    public override void Refresh() => UIManagerTests.Told.Add($"{Object.Name} refresh");
    protected override void OnInit() => UIManagerTests.Told.Add($"{Object.Name} init");
    protected override void OnAutoClose() => UIManagerTests.Told.Add($"{Object.Name} time up");
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) => UIManagerTests.Told.Add($"{key} {type}{uiEvent.URL}");
}

public sealed class WindowProbe2 : WindowProbe;

public sealed class WindowStubborn : WindowProbe
{
    /// <summary>
    /// Refuses the back button: with isPopStack false, the window asks to stay on the stack.
    /// </summary>
    public override void OnStackBackBtn(ref bool isPopStack) => isPopStack = false;
}

public sealed class WindowFilled : UIWindow
{
    protected override void OnInit() => SetLabel("lbl", "123,456,789");
}

public class PopupProbe : UIPopup1
{
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) => UIManagerTests.Told.Add($"{key} {type}");
}

public sealed class PopupProbe3 : UIPopup3;

public sealed class ToastProbe : UIPopup1, UIManager.IStackableUI
{
    public float timeOnPlay { get; set; }
    public int prevStackableUID { get; set; }
    public bool isClose { get; set; }
    /// <summary>
    /// Stays -1 until Show runs, which tells a waiting toast from one shown at time 0.
    /// </summary>
    public float ShownAt { get; private set; } = -1;

    public void Close() => UIManager.Instance.DeleteUI(ID);
    public override void Show(float timeForShow)
    {
        ShownAt = Engine.Clock.Time;
        base.Show(timeForShow);
    }
}

public sealed class CardProbe : UIReuseCard
{
    /// <summary>
    /// Indices in the order of binding, repeats included. Tests clear it to see only later
    /// bindings.
    /// </summary>
    public readonly List<int> Bound = [];

    public override void SetData(int index) => Bound.Add(index);
    /// <summary>
    /// Matches the cell size of 100 in the list that ReuseGridTests builds.
    /// </summary>
    public override int GetSize() => 100;
}

public sealed class WindowTabs : UITabWindow
{
    public int Tabs => FindTabCount("btn_tab");
}

public sealed class WorldProbe : UIWorld;
