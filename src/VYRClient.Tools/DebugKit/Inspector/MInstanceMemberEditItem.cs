/*
 * Holds the draft of one edit, while subclasses read and write the real value. A subclass's
 * DrawGUI passes the current text to DrawValue on each pass. DrawValue converts the draft with
 * convertValue when it changes, gives the result to Write when Change is pressed, and then invokes
 * CloseAction, as Cancel does without writing.
 */
using System.Globalization;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Edits one text, integer, float or boolean in the inspector.</summary>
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
        // Keeps parsing independent of the machine's culture: for a float, "1.5" is accepted and
        // "1,5" is rejected.
        var invariant = CultureInfo.InvariantCulture;
        value = null;
        if (valueType == typeof(string))
            value = text;
        else if (valueType == typeof(int) && int.TryParse(text, invariant, out var integer))
            value = integer;
        else if (valueType == typeof(float) && float.TryParse(text, NumberStyles.Float, invariant, out var number))
            value = number;
        else if (valueType == typeof(bool) && bool.TryParse(text, out var flag))
            value = flag;
        // A valueType other than these four leaves value null, so the result is false and the
        // Change button stays disabled.
        return value is not null;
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
        // Only the first text seen becomes the draft. Later changes of the live value reach the
        // label below but do not overwrite what is being typed.
        _changeValueStr ??= currentValueStr;
        GuiLayout.Label("Current Value : " + currentValueStr, NameLabel);
        using (GuiLayout.Row())
        {
            GuiLayout.Label("Edit Value       : ");
            var text = GuiLayout.TextField(_changeValueStr, width: (150, float.MaxValue), height: 22);
            if (text != _changeValueStr)
            {
                _isChangeable = convertValue(text, out _changeValue);
                _changeValueStr = text;
            }
        }
        using var buttons = GuiLayout.Row();
        GuiLayout.FlexibleSpace();
        // Enabled stays in force for controls drawn later, so it is set back to true before Cancel
        // is drawn.
        Gui.Enabled = _isChangeable;
        var isChanged = GrayButton("Change", height: 28);
        Gui.Enabled = true;
        if (isChanged)
            Write(_changeValue);
        var isCancelled = GrayButton("Cancel", height: 28);
        if (isChanged || isCancelled)
            CloseAction?.Invoke();
    }
}
