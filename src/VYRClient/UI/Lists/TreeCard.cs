/*
 * Wraps a caller's card in an indented row that reports clicks on its button through OnSelect. The
 * click leaves State alone: UIEventTreeObject handles OnSelect, switches State and shows or hides
 * the rows below. It finds those rows by Index and Depth, so Index must match the row's position
 * in its list.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A tree row with a card and a button that expands or collapses the row.</summary>
public class TreeCard : UICard
{
    public delegate void onSelect(TreeCard card);

    /// <summary>
    /// Indent per level: depth 2 shifts obj_depth by 84.
    /// </summary>
    const int StepWidth = 42;

    eTreeCardStateType state;
    short depth;
    UICard? _dataCard;

    public onSelect? OnSelect { get; set; }
    public int Index => index;
    public short Depth => depth;
    public UICard? DataCard => _dataCard;

    /// <summary>
    /// Setting this changes only the row's own label, which is empty for states other than Plus and
    /// Minus.
    /// </summary>
    public eTreeCardStateType State
    {
        get => state;
        set
        {
            state = value;
            SetLabel("lbl_tree", value switch { eTreeCardStateType.Plus => "+", eTreeCardStateType.Minus => "-", _ => "" });
        }
    }

    /// <summary>
    /// Returns null, with the card untouched, if no row was created.
    /// </summary>
    [PublicAPI]
    public static TreeCard? Open(int index, int depth, UICard card, eTreeCardStateType state)
    {
        var row = UIManager.Instance.CreateUI<TreeCard>();
        if (row != null)
            row.SetTreeCard(index, depth, card, state);
        return row;
    }

    [PublicAPI]
    public void SetTreeCard(int rowIndex, int rowDepth, UICard card, eTreeCardStateType rowState)
    {
        depth = (short)rowDepth;
        index = rowIndex;
        var shifted = GetUIEventObject<Transform>("obj_depth");
        if (shifted != null)
            shifted.LocalPosition = new Vector3(StepWidth * rowDepth, 0, 0);
        _dataCard = card;
        var holder = GetUIEventObject("obj_card");
        // Without a holder, the card keeps its parent, though DataCard still returns it.
        if (holder != null)
            card.SetUIParent(holder.Object, setAnchor: false);
        State = rowState;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_tree" && type == UIEventType.Click)
            OnSelect?.Invoke(this);
    }
}
