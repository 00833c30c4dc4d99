using System.Globalization;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Edits one text, integer, float or boolean. "Change" stays off until the text has been edited into such a value.</summary>
public abstract class MInstanceMemberEditItem(MInstanceMemberEditItem.ItemType itemType, Type valueType)
{
    public enum ItemType { INSTANCE, MEMBER_INFO }

    public readonly ItemType itemType = itemType;
    public Action? CloseAction;

    string? _changeValueStr;
    object? _changeValue;
    bool _isChangeable;

    public virtual bool convertValue(string text, out object? value)
    {
        var invariant = CultureInfo.InvariantCulture;
        (var isConverted, value) = valueType == typeof(string) ? (true, text)
            : valueType == typeof(int) ? (int.TryParse(text, invariant, out var integer), integer)
            : valueType == typeof(float) ? (float.TryParse(text, NumberStyles.Float, invariant, out var number), number)
            : valueType == typeof(bool) ? (bool.TryParse(text, out var flag), flag)
            : (false, (object?)null);
        return isConverted;
    }

    public abstract void DrawGUI();

    protected abstract void Write(object? value);

    protected static void DrawFact(string caption, string text, Color? badge = null)
    {
        using var row = GuiLayout.Row();
        GuiLayout.Label(caption);
        if (badge is { } color)
            Badge(text, color);
        else
            GuiLayout.Label(text, NameLabel);
    }

    protected void DrawValue(string currentValueStr)
    {
        _changeValueStr ??= currentValueStr;
        GuiLayout.Label("Current Value : " + currentValueStr, NameLabel);
        using (GuiLayout.Row())
        {
            GuiLayout.Label("Edit Value       : ");
            if (GuiLayout.TextField(_changeValueStr, null, (150, float.MaxValue), 22) is var text && text != _changeValueStr)
            {
                _isChangeable = convertValue(text, out _changeValue);
                _changeValueStr = text;
            }
        }
        using var buttons = GuiLayout.Row();
        GuiLayout.FlexibleSpace();
        Gui.Enabled = _isChangeable;
        var changes = GrayButton("Change", default, 28);
        Gui.Enabled = true;
        if (changes)
            Write(_changeValue);
        if (GrayButton("Cancel", default, 28) || changes)
            CloseAction?.Invoke();
    }
}
