/*
 * Lays out toggles in a row and keeps the index of the selected one. Callers add the buttons
 * first, then call DrawGUI in each GUI pass and read selectedIndex.
 */
using Engine;

namespace Dowlit;

/// <summary>A row of buttons, one of which is selected.</summary>
public class MLayoutToolbar
{
    public record ActionButton(string label, GuiStyle? style, float width, float height);

    readonly List<ActionButton> _buttonList = [];
    /// <summary>
    /// -1 means that nothing is selected. The setter cannot return to it once a button is selected.
    /// </summary>
    int _selectedIndex = -1;

    public int selectedIndex
    {
        get => _selectedIndex;
        set
        {
            if (value >= 0 && value < _buttonList.Count)
                _selectedIndex = value;
            else if (value != _selectedIndex)
                Log.Warning("selectedIndex out of range");
        }
    }

    public void addItem(string label, GuiStyle? style, float width, float height) => _buttonList.Add(new ActionButton(label, style, width, height));

    public void DrawGUI()
    {
        using var row = GuiLayout.Row();
        for (var i = 0; i < _buttonList.Count; i++)
        {
            var button = _buttonList[i];
            var isSelected = i == _selectedIndex;
            // A false result changes nothing, so pressing the selected button does not clear the
            // selection.
            if (GuiLayout.Toggle(isSelected, button.label, button.style, button.width, button.height))
                _selectedIndex = i;
        }
    }
}
