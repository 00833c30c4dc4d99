using System.Diagnostics;
using System.Reflection;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>A watched value or object in the log viewer.</summary>
public class MWatchItem
{
    public enum WatchType { NONE, ONCE, CONTINUE, INSTANCE }
    public enum VariableType { FIELD, PROPERTY, NOT_FOUND }

    readonly string? _alias;
    readonly MemberInfo? _member;
    string _watchValue;

    MWatchItem(WatchType type, string name, object? instance, string? alias)
    {
        watchType = type;
        variableName = name;
        this.instance = instance;
        _alias = alias;
        _watchValue = type == WatchType.ONCE ? (string)instance! : "";
        if (type == WatchType.CONTINUE && instance?.GetType() is { } owner)
            _member = (MemberInfo?)owner.GetField(name, MUtilReflect.AllMembers)
                ?? Array.Find(owner.GetProperties(MUtilReflect.AllMembers), property => property.Name == name);
    }

    public WatchType watchType { get; }
    public VariableType variableType => _member switch { FieldInfo => VariableType.FIELD, PropertyInfo => VariableType.PROPERTY, _ => VariableType.NOT_FOUND };
    public object? instance { get; }
    public string variableName { get; }
    /// <summary>The call that added the watch.</summary>
    public StackFrame? frame { get; } = MLogData.CallerFrames().FirstOrDefault();

    internal bool IsDismissed { get; private set; }

    public static MWatchItem CreateInstance(object? instance, string? alias = null) =>
        new(WatchType.INSTANCE, (instance as Type ?? instance?.GetType())?.FullName ?? "null", instance, alias);

    /// <summary>Creates a watch that shows <paramref name="instance"/> itself if it is a string, otherwise its member called <paramref name="name"/>.</summary>
    public static MWatchItem CreateVariable(string name, object? instance, string? alias = null) =>
        new(instance is string ? WatchType.ONCE : WatchType.CONTINUE, name, instance, alias);

    public void updateValue(string text) => _watchValue = text;

    public override string ToString() => watchType != WatchType.CONTINUE ? _watchValue
        : _member is null ? "Not found : " + variableName
        : MUtilReflect.Read(_member, instance, out _);

    public void DrawGUI()
    {
        Gui.BackgroundColor = DataBoxColor;
        using var row = GuiLayout.Row(LogDataBoxStyle, height: GuiSpan.Fill);
        var (badge, color) = watchType switch { WatchType.ONCE => ("Once", darkWhiteColor), WatchType.CONTINUE => ("Continue", SelectedGreenColor), _ => ("Instance", warnColor) };
        Badge(badge, color, width: 52);
        using (GuiLayout.Column())
        {
            GuiLayout.Label(_alias is null ? variableName : $"[{_alias}] {variableName}", LogLabelStyle, height: watchType == WatchType.CONTINUE ? 16 : 32);
            if (watchType == WatchType.CONTINUE)
                GuiLayout.Label(instance?.GetType().FullName, LogLabelGrayStyle);
        }
        GuiLayout.FlexibleSpace();
        GuiLayout.Label(ToString(), RightAlignLabelStyle);
        if (instance is not null)
            MInstanceWindow.DrawOpener(instance);
        IsDismissed |= GrayButton("X", width: 20, height: 30);
    }
}
