/*
 * Draws one number cell and stores its number, picked mark, select mode and line marks together
 * with the visuals that show them. PopupBingo fills the cell through Reset, updates it as dice
 * land, and reads IsPicked and isSelectMode back to find full lines and to filter clicks. A click
 * travels the other way, through onSelect.
 */
namespace VYRClient;

/// <summary>One cell of the bingo board.</summary>
public class CardBingoNumber : UICard
{
    [Flags]
    public enum LineType { None = 0, Row = 1, Column = 2 }

    public Action onSelect = static () => { };

    int _number;
    bool _isPicked, _isSelectMode;
    LineType _lineType;

    public int number => _number;
    public bool isSelectMode => _isSelectMode;

    public bool IsPicked() => _isPicked;
    public void SetHighlight(bool isOn) => SetVisible("highlight", isOn);
    /// <summary>
    /// Keeps the marks already set, so a cell on a full row and a full column ends with Row |
    /// Column = 3. SetLine replaces them instead.
    /// </summary>
    public void AddLine(LineType type) => SetLine(_lineType | type);

    public void SetNumber(int n)
    {
        _number = n;
        SetLabel("LABEL_number", $"{n}");
    }

    public void SetPickedState(bool isPicked)
    {
        _isPicked = isPicked;
        SetVisible("pickedState", isPicked);
    }

    public void SetSelectMode(bool isOn)
    {
        _isSelectMode = isOn;
        SetVisible("selectMode", isOn);
    }

    public void SetLine(LineType type)
    {
        _lineType = type;
        SetVisible("lineRow", type.HasFlag(LineType.Row));
        SetVisible("lineColumn", type.HasFlag(LineType.Column));
    }

    public void PlayHighlight(float seconds)
    {
        SetHighlight(true);
        Later(seconds, () => SetHighlight(false));
    }

    /// <summary>
    /// Leaves line marks and select mode alone; PopupBingo.Fill clears those afterwards through
    /// UpdateNumberCards and EndDecisionSelect.
    /// </summary>
    public void Reset(int n, bool picked)
    {
        SetNumber(n);
        SetPickedState(picked);
        SetHighlight(false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "selectMode")
            onSelect();
    }

    protected override void OnInit()
    {
        Reset(n: 0, picked: false);
        SetLine(LineType.None);
        SetSelectMode(false);
    }
}
