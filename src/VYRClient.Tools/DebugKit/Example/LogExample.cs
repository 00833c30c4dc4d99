/*
 * Exercises the debug tools from one component. OnStart fills the sample members, then registers
 * watches, instances and commands. EachFrame changes two counters, so that their watches have
 * something to show, and DrawGui draws the colour picker and the buttons. The picker and the
 * ChangeGUIColor command both write _color, which DrawGui applies in its next pass.
 */
using System.Numerics;
using Engine;
using M;
using VYRClient;

namespace Dowlit;

/// <summary>Demonstrates the toolkit with members of many kinds to inspect, commands to invoke, and buttons that log.</summary>
public class LogExample : Component, IEachFrame, IGuiPass
{
    public record struct TestStruct(int i, string s);

    public static string staticText = "static text";
    /// <summary>
    /// Holds 1 to 15 only until OnStart, which replaces it with 1, 2, 3.
    /// </summary>
    public static int[] arrayIntTest = [.. Enumerable.Range(1, 15)];
    /// <summary>
    /// Differs from _watchVar in name only by the underscore, but is static: with two LogExample
    /// components it rises by 2 per frame.
    /// </summary>
    public static int watchVar;
    public static DowlitExampleClass classTest = new();

    public DowlitExampleClass[] arrayTest = [];
    public List<string> stringList = [];
    public List<TestStruct> testStructList = [];
    public Dictionary<string, int> stringDic = [];
    public float _float;

    readonly MColorPicker _picker = new();
    int _watchVar;
    Color _color = Color.White;

    public Transform trans { get; set; } = null!;
    public Vector2 vec2 { get; set; }
    public string textProperty { get; set; } = "text";
    public string textPropertyReadOnly => textProperty;

    public void AddInfo10() => AddInfo(10);
    public void AddInfo100() => AddInfo(100);
    public void AddInfo1000() => AddInfo(1000);
    [PublicAPI] public void ThrowError() => throw new NullReferenceException();
    [PublicAPI] public void ChangeGUIColor() => _color = new Color(RandomChannel(), RandomChannel(), RandomChannel());
    /// <summary>
    /// Sets the elements to 0 but keeps the length: 1, 2, 3 becomes 0, 0, 0.
    /// </summary>
    [PublicAPI] public void ClearArray() => Array.Clear(arrayIntTest);

    void IEachFrame.EachFrame()
    {
        _watchVar++;
        watchVar++;
    }

    void IGuiPass.DrawGui()
    {
        _picker.SetRect(new Rect(Screen.Width - 330, 10, 320, 80));
        _picker.DrawGUI();
        // Set after the picker has been drawn, so that the tint applies to the area and the
        // buttons below.
        Gui.Color = _color;
        // The using declaration ends the area when the method returns, after the last button.
        using var area = GuiLayout.Area(new Rect(5, 100, Screen.Width - 10, Screen.Height - 105), Gui.Skin["Box"]);
        GuiLayout.Label("The log viewer's example: press F1, or double-click the box with the frame time.");
        if (Button("Add 10 logs"))
            AddInfo10();
        if (Button("Add 100 logs"))
            AddInfo100();
        if (Button("Add 1000 logs"))
            AddInfo1000();
        if (Button("Error Test"))
            Debug.LogError(LogCategory.Default, "An error, as a test", this);
        if (Button("ChangeScene Test"))
            DevTools.Open(ExampleScenes.GameName);
        if (Button("Add another category"))
        {
            Debug.LogWarning(LogCategory.Debug, "A warning of the category Debug");
            Debug.Log(LogCategory.InGame, "A line of the category InGame", classTest);
        }

        static bool Button(string text) => GuiLayout.Button(text, width: GuiSpan.Fill, height: GuiSpan.Fill);
    }

    protected override void OnStart()
    {
        trans = Transform;
        arrayTest = [new(), new()];
        arrayIntTest = [1, 2, 3];
        stringList = ["list 1", "list 2"];
        testStructList = [new(0, "struct 0"), new(1, "struct 1")];
        stringDic = new() { ["test 0"] = 0, ["test 1"] = 1 };
        // Forces the alpha to 1, so that picking a transparent colour can't make the buttons
        // invisible.
        _picker.ChangeColorAction = color => _color = color.WithAlpha(1);
        // For a Type, the inspector lists the static members.
        Debug.WatchInstance(typeof(LogExample));
        Debug.WatchContinue(nameof(_watchVar), this);
        Debug.WatchContinue(nameof(watchVar), this);
        new SceneObject("watchTestItemGO", Object.Scene).AddComponent<WatchTestItem>();
        Debug.WatchInstance(this);
        // Something and ClearList do not exist: the command tab shows "Not Found".
        foreach (var command in (string[])[nameof(AddInfo10), nameof(AddInfo100), "Something", nameof(ThrowError), nameof(ChangeGUIColor),
            nameof(ClearArray), "ClearList"])
            Debug.AddCommand(command, this);
    }

    /// <summary>
    /// Scales a whole number to a colour channel: 51 becomes 0.2 and 255 becomes 1.
    /// </summary>
    static float RandomChannel() => SharedRandom.Range(0, 256) / 255f;

    static void AddInfo(int count)
    {
        // Counts from 1, so that the last line of ten reads "Log 10 of 10".
        for (var i = 1; i <= count; i++)
            Debug.Log(LogCategory.Default, $"Log {i} of {count}");
    }
}
