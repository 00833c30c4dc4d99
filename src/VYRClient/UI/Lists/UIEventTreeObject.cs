using Engine;

namespace VYRClient;

/// <summary>A grid whose rows form a tree that can be expanded and collapsed.</summary>
public class UIEventTreeObject : UIEventObject
{
    readonly List<TreeCard> depthCardList = [];
    Grid? uiGrid;

    public IReadOnlyList<TreeCard> Rows => depthCardList;

    public override void Init()
    {
        base.Init();
        uiGrid = GetComponent<Grid>();
    }

    /// <summary>Appends rows that the caller has created.</summary>
    [PublicAPI] public void SetDepthCards(TreeCard[] cards) => depthCardList.AddRange(cards);

    /// <summary>Adds a row at the end. Only rows of depth 0 are shown at first.</summary>
    [PublicAPI]
    public void SetTreeCard(short depth, UICard card, eTreeCardStateType state)
    {
        var row = TreeCard.Open(depthCardList.Count, depth, card, state);
        if (row == null)
            return;
        row.OnSelect = SelectTreeCard;
        row.SetUIParent(Object, setAnchor: false);
        if (depth == 0)
            row.Show();
        else
            row.Hide();
        depthCardList.Add(row);
    }

    /// <summary>Expands a collapsed row, and collapses an expanded one.</summary>
    [PublicAPI]
    public void SelectTreeCard(TreeCard card)
    {
        card.State = card.State switch
        {
            eTreeCardStateType.Plus => eTreeCardStateType.Minus,
            eTreeCardStateType.Minus => eTreeCardStateType.Plus,
            _ => card.State,
        };
        var isCollapsed = card.State == eTreeCardStateType.Plus;
        if (isCollapsed)
            SetDeactiveCard(card.Index);
        else
            SetActiveCard(card.Index);
        UpdateTreeGrid();
    }

    /// <summary>Hides all descendants of a visible row.</summary>
    [PublicAPI]
    public void SetDeactiveCard(int index)
    {
        if (!IsRow(index) || !depthCardList[index].Object.Active)
            return;
        for (var i = index + 1; i < depthCardList.Count && depthCardList[i].Depth > depthCardList[index].Depth; i++)
            depthCardList[i].Hide();
    }

    [PublicAPI]
    public void SetActiveCard(int index)
    {
        if (!IsRow(index))
            return;
        if (!depthCardList[index].Object.Active)
            depthCardList[index].Show();
        SetActiveSubCard(index);
    }

    /// <summary>Shows the child rows of a row, and the children of each child that is expanded.</summary>
    [PublicAPI]
    public void SetActiveSubCard(int index)
    {
        if (!IsRow(index))
            return;
        var depth = depthCardList[index].Depth;
        for (var i = index + 1; i < depthCardList.Count && depthCardList[i].Depth > depth; i++)
        {
            var row = depthCardList[i];
            // Skips visible rows and grandchildren. The recursive call below shows the children of expanded rows.
            if (row.Object.Active || row.Depth > depth + 1)
                continue;
            row.Show();
            if (row.State == eTreeCardStateType.Minus)
                SetActiveSubCard(row.Index);
        }
    }

    [PublicAPI]
    public void UpdateTreeGrid()
    {
        if (uiGrid != null)
            uiGrid.Reposition();
    }

    /// <summary>Returns the index of the parent row; -1 for rows of depth 0.</summary>
    [PublicAPI]
    public int GetParentIndex(int index)
    {
        if (!IsRow(index))
            return -1;
        for (var i = index - 1; i >= 0; i--)
        {
            if (depthCardList[i].Depth < depthCardList[index].Depth)
                return i;
        }
        return -1;
    }

    [PublicAPI] public void SetTreeState(eTreeCardStateType state) { }

    bool IsRow(int index) => (uint)index < (uint)depthCardList.Count;
}
