using System.Numerics;
using Engine;
using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>A log record's row in the log tab.</summary>
public class MLogDataScrollViewItem(MLogData data)
{
    const float LongestClick = 15;

    public readonly MLogData data = data;
    public Action<MLogData>? OnSelectItem;

    readonly string _firstLine = data.ShownMessage.Split('\n', 2)[0];
    Vector2? _mouseDownPosition;
    float _methodWidth = 300;
    Rect _rect;

    public void DrawGUI(bool isInsideScrollView, bool isTimeView)
    {
        Gui.BackgroundColor = DataBoxColor;
        using (GuiLayout.Row(LogDataBoxStyle, height: GuiSpan.Fill))
        {
            DrawStripe(data, width: 10, height: 30);
            if (data.isEngineError || data.isEngineWarn)
                Badge(data.isEngineError ? "Code\nError" : "Code\nWarn", data.isEngineError ? errorColor : warnColor, width: 30, height: 30);
            else
                DrawLevel(data);
            DrawText();
            if (data.instance is not null)
                MInstanceWindow.DrawOpener(data.instance);
            if (isTimeView)
                GuiLayout.Label(data.dateStr, NoneBoxLabel, width: 44);
        }
        _rect = GuiLayout.LastRect;
        var isClicked = checkClick();
        if (isClicked && isInsideScrollView)
            OnSelectItem?.Invoke(data);
    }

    public bool checkClick()
    {
        if (Gui.WentDown)
            _mouseDownPosition = Gui.IsOver(_rect) ? Gui.Pointer : null;
        return Gui.WentUp && Gui.IsOver(_rect) && _mouseDownPosition is { } down && Vector2.Distance(down, Gui.Pointer) < LongestClick;
    }

    internal static void DrawStripe(MLogData record, float width, float height) =>
        Badge("", Debug.logCategory?.GetCategoryColor(record.category.ToString()) ?? Color.White, width, height);

    internal static void DrawLevel(MLogData record)
    {
        var (text, color) = record.level switch { MLogLevel.INFO => ("Info", infoColor), MLogLevel.WARNING => ("Warn", warnColor), _ => ("Error", errorColor) };
        Badge(text, color, width: 30);
    }

    void DrawText()
    {
        using var column = GuiLayout.Column(width: GuiSpan.Fill);
        using (GuiLayout.Row(height: 14))
        {
            var style = MethodTagStyle ?? Gui.Skin["Box"];
            // Uses the last frame's width, because this frame's width is known only after drawing.
            var room = _methodWidth;
            for (var i = 0; i < data.stackDataList.Count; i++)
            {
                var name = data.stackDataList[i].shortMethodName;
                room -= style.Measure(name).X + style.Margin.Left + style.Margin.Right;
                if (room < 0)
                    break;
                Gui.BackgroundColor = i == 0 ? SelectedGreenColor : darkWhiteColor;
                GuiLayout.Box(name, style, height: 12);
            }
        }
        if (GuiLayout.LastRect.Width > 0)
            _methodWidth = GuiLayout.LastRect.Width;
        GuiLayout.Label(_firstLine, LogLabelStyle, height: 20);
    }
}
