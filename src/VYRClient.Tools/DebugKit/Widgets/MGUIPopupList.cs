/*
 * Draws a button with the selected text and, while open, a scrolling list of entries below it.
 * DrawGUI runs the whole control in each GUI pass: the button flips the open state, and
 * DrawEntries may then change the selection and close the list. The open state and the scroll
 * offset are kept in fields between passes.
 */
using System.Numerics;
using Dowlit;
using Engine;

namespace M;

/// <summary>A drop-down list whose button shows the selected text.</summary>
public class MGUIPopupList
{
    public string buttonStyle = "Box", popupStyle = "Box", labelStyle = "Label";

    bool _isShowPopup;
    Vector2 _scrollViewVector;

    public Rect rect { get; set; } = new(0, 0, 90, 25);
    public float popupHeight { get; set; } = 100;
    public string[]? list { get; set; }
    /// <summary>
    /// DrawGUI indexes list with this, so it has to be a valid index whenever list is not null.
    /// </summary>
    public int selectedNum { get; set; }

    Rect _dropDownRect => rect with { Y = rect.Bottom + 2, Height = popupHeight };
    Rect _labelRect => rect with { X = rect.X + 5, Width = rect.Width - 10 };
    Rect _arrowRect => new(rect.Right - 15, rect.Center.Y - 6, 12, 12);

    public void DrawGUI()
    {
        _isShowPopup ^= Gui.Button(rect, "", Gui.Skin[buttonStyle]);
        if (list is null)
            return;
        if (_isShowPopup)
            DrawEntries(list);
        // Comes after the entries, so that a new choice shows in the same pass.
        Gui.Label(_labelRect, list[selectedNum], Gui.Skin[labelStyle]);
        if (DowlitSkinManager.downArrow != null)
            Gui.Picture(_arrowRect, DowlitSkinManager.downArrow, Color.White);
    }

    void DrawEntries(string[] entries)
    {
        Gui.Depth--;
        // At least fills the popup: 3 rows of 25 give 100 rather than 75, while 10 rows give 250
        // and scroll.
        var content = new Rect(0, 0, rect.Width, Math.Max(popupHeight, rect.Height * entries.Length));
        _scrollViewVector = Gui.BeginScrollView(_dropDownRect, _scrollViewVector, content);
        Gui.Box(content, "", Gui.Skin[popupStyle]);
        for (var i = 0; i < entries.Length; i++)
        {
            var row = new Rect(0, i * rect.Height, rect.Width, rect.Height);
            if (Gui.Button(row, "", Gui.Skin[buttonStyle]))
            {
                _isShowPopup = false;
                selectedNum = i;
            }
            Gui.Label(row with { X = 5 }, entries[i], Gui.Skin[labelStyle]);
        }
        Gui.EndScrollView();
        Gui.Depth++;
    }
}
