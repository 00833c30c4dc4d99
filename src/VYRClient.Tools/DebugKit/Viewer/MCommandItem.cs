using System.Reflection;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The method with a given name and the fewest parameters, and the button that calls it without arguments.</summary>
public class MCommandItem
{
    readonly string _methodName;
    readonly object _instance;
    readonly Type _instanceType;
    readonly MethodInfo? _methodInfo;

    public MCommandItem(string methodName, object instance)
    {
        _methodName = methodName;
        _instance = instance;
        _instanceType = instance as Type ?? instance.GetType();
        _methodInfo = _instanceType.GetMethods(MUtilReflect.AllMembers).Where(method => method.Name == methodName).MinBy(static method => method.GetParameters().Length);
    }

    public void DrawGUI()
    {
        Gui.BackgroundColor = DataBoxColor;
        using var row = GuiLayout.Row(LogDataBoxStyle, height: GuiSpan.Fill);
        GuiLayout.Label(_instanceType.FullName + ".", LogLabelGrayStyle);
        GuiLayout.Label(_methodName);
        GuiLayout.FlexibleSpace();
        Gui.BackgroundColor = _methodInfo is null ? AlretButtonColor : brightGrayColor;
        if (_methodInfo is null)
            GuiLayout.Box("Not Found", MiddleCenterAlignBoxStyle, 100, 25);
        else if (GuiLayout.Button("Invoke", width: 100, height: 25))
            _methodInfo.Invoke(_instance, BindingFlags.DoNotWrapExceptions, binder: null, parameters: null, culture: null);
    }
}
