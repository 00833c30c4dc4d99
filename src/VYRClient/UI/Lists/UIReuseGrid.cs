using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Shows a long list with few cards, which are reused as the player scrolls.</summary>
public sealed class UIReuseGrid : LayoutContainer, ILateFrame
{
    public delegate int GetDataCountDelegate();

    /// <summary>Size of a cell, including the gap to the next cell.</summary>
    public int m_cellWidth, m_cellHeight;
    public int m_Column = 1;

    /// <summary>Whether a vertical list has an extra row of cards, to avoid gaps while it scrolls.</summary>
    public bool additionLine;
    /// <summary>Whether <see cref="SetPosition(int)"/> can always reach the end of a vertical list: the first for several columns, the second for one.</summary>
    public bool isPullTopWhenMultiVerticalCellList, isPullTopWhenVerticalCellList;

    /// <summary>Whether the grid must request the number of entries again.</summary>
    public bool updateflag;

    const int NoData = -1;

    int m_maxLine;
    UIReuseCard?[]? m_cellList;
    UIReuseScrollView? m_ScrollView;
    float lastPos = -1;
    /// <summary>Position of the scroll view at the last layout, moved by one cell. Nothing reads it.</summary>
    Vector3 defaultPos;
    Vector2 _view;
    int dataCount = -1;

    public GetDataCountDelegate? GetDataCount { get; set; }

    /// <summary>Creates an additional card when the panel has grown; null for a fixed number of cards.</summary>
    public Func<UIReuseCard?>? MakeCard { get; set; }

    public int Column { get => m_Column; set => m_Column = value; }
    public int MaxPerLine => m_maxLine;
    public UIReuseCard?[]? CellListData => m_cellList;
    public int MaxCellList => m_cellList is null ? 0 : m_cellList.Length;

    public int DataCount
    {
        get
        {
            if (!updateflag && dataCount != -1)
                return dataCount;
            if (GetDataCount is null)
                return 0;
            updateflag = false;
            dataCount = GetDataCount();
            return dataCount;
        }
    }

    int ILateFrame.LateOrder => 10;
    int Columns => Math.Max(m_Column, 1);
    bool IsVertical => m_ScrollView!.movement == UIReuseScrollView.Movement.Vertical;
    int Lines => (DataCount + Columns - 1) / Columns;

    public void GridInit()
    {
        m_ScrollView = GetInParents<UIReuseScrollView>();
        if (m_ScrollView == null)
            return;
        // Clears m_cellList, so that Reposition only calculates m_maxLine, and creates no cards.
        m_cellList = null;
        Reposition();
        m_cellList = new UIReuseCard?[m_maxLine * Columns];
    }

    /// <summary>Adds a card. The card stays unused if the grid has no free slot for it.</summary>
    /// <param name="card">its pivot must be at the top, or at the left in a horizontal list</param>
    public void AddCard(UIReuseCard card)
    {
        card.Transform.SetParent(Transform, keepWorld: false);
        card.Transform.LocalScale = Vector3.One;
        card.Transform.LocalPosition = Vector3.Zero;
        card.DataIndex = NoData;
        var slot = m_cellList is null ? -1 : Array.FindIndex(m_cellList, existing => existing == null);
        if (slot >= 0)
            m_cellList![slot] = card;
    }

    public void UpdateAllCellData()
    {
        if (m_ScrollView == null)
            return;
        UpdateBounds(Lines);
        Reposition();
        Validate(scroll: false, refreshAll: true);
    }

    /// <summary>Scrolls to the end of the list.</summary>
    public void SetPosition()
    {
        if (GetDataCount is not null)
            SetPosition(GetDataCount());
    }

    /// <summary>Scrolls an entry as near to the start of the view as possible.</summary>
    public void SetPosition(int index)
    {
        if (m_ScrollView == null || m_ScrollView.panel == null)
            return;
        var panel = m_ScrollView.panel;
        if (IsVertical)
        {
            var offset = m_cellHeight * Math.Max(0, LimitLine(index / Columns));
            panel.ClipOffset = new Vector2(0, -offset);
            m_ScrollView.Transform.LocalPosition = new Vector3(0, offset, 0);
        }
        else
        {
            var offset = m_cellWidth * Math.Max(0, Math.Min(index, LastStart(DataCount)));
            panel.ClipOffset = new Vector2(offset, 0);
            m_ScrollView.Transform.LocalPosition = new Vector3(-offset, 0, 0);
        }
        UpdateAllCellData();
    }

    public void ClearCellist() => m_cellList = new UIReuseCard?[m_maxLine];

    public UIReuseCard? GetCell(int index) => m_cellList is not null && (uint)index < (uint)m_cellList.Length ? m_cellList[index] : null;

    [PublicAPI] public bool IsChildFull() => Transform.ChildCount >= m_maxLine;

    /// <summary>Calculates how many lines the panel shows, and creates the cards that are missing.</summary>
    public override void Reposition()
    {
        if (m_ScrollView == null || m_ScrollView.panel == null)
            return;
        defaultPos = m_ScrollView.Transform.LocalPosition;
        _view = m_ScrollView.panel.ViewSize;
        if (IsVertical)
        {
            defaultPos.Y -= m_cellHeight;
            m_maxLine = (int)MathF.Ceiling(_view.Y / m_cellHeight) + (additionLine ? 1 : 0);
        }
        else
        {
            defaultPos.X += m_cellWidth;
            // Adds one line, because a line can be partly visible at each end of the view.
            m_maxLine = (int)MathF.Ceiling(_view.X / m_cellWidth) + 1;
        }
        if (m_cellList is null)
            return;
        Enlarge(m_maxLine * Columns);
        // Uses fewer lines if Enlarge could not create all cards.
        m_maxLine = Math.Min(m_maxLine, Math.Max(1, m_cellList.Length / Columns));
    }

    /// <summary>Sets the size of the scrolled content to the given number of lines.</summary>
    public void UpdateBounds(int lines)
    {
        if (m_ScrollView == null)
            return;
        var p = Transform.LocalPosition;
        // Mirrors p on the axis that does not scroll, so that the union below is centred there.
        var end = IsVertical ? new Vector3(-p.X, p.Y - lines * m_cellHeight, p.Z) : new Vector3(p.X + lines * m_cellWidth, -p.Y, p.Z);
        var endBox = new Bounds(end, Extents: new Vector3(0.5f));
        m_ScrollView.bounds = endBox.Union(new Bounds(p, Extents: Vector3.Zero));
        m_ScrollView.UpdateScrollbars(recalculateBounds: true);
        m_ScrollView.RestrictWithinBounds(instant: true);
    }

    /// <summary>Updates the cards for the entries that are in view.</summary>
    /// <param name="refreshAll">true to fill all cards again, false to fill only those that change to another entry</param>
    /// <param name="scroll">false to stop the scrolling; ignored unless <paramref name="refreshAll"/> is true</param>
    public void Validate(bool scroll, bool refreshAll)
    {
        if (m_ScrollView == null)
            return;
        if (!IsVertical)
            UpdateListHor(scroll, refreshAll);
        else if (m_Column > 1)
            UpdateListVerColumn(scroll, refreshAll);
        else
            UpdateListVer(scroll, refreshAll);
    }

    /// <summary>Shows the visible lines of a vertical list. Cards that stay in view keep their entries.</summary>
    public void UpdateListVer(bool scroll, bool refreshAll)
    {
        if (m_cellList is null || m_ScrollView == null)
            return;
        ReleaseCards(scroll, refreshAll);
        var first = FirstLine(m_ScrollView.Transform.LocalPosition.Y, m_cellHeight);
        var end = Math.Min(DataCount, first + m_maxLine);
        for (var line = first; line < end; line++)
        {
            var card = GetCell(line % m_maxLine);
            // Stops if AddCard has not filled this slot yet.
            if (card == null)
                return;
            Bind(card, line);
            card.Transform.LocalPosition = new Vector3(0, -line * m_cellHeight, 0);
        }
    }

    /// <summary>Shows the visible entries of a vertical list with several columns.</summary>
    public void UpdateListVerColumn(bool scroll, bool refreshAll)
    {
        if (m_cellList is null || m_ScrollView == null)
            return;
        ReleaseCards(scroll, refreshAll);
        var cardCount = m_maxLine * Columns;
        var first = FirstLine(m_ScrollView.Transform.LocalPosition.Y, m_cellHeight) * Columns;
        var end = Math.Min(DataCount, first + cardCount);
        for (var index = first; index < end; index++)
        {
            var card = GetCell(index % cardCount);
            // Stops if AddCard has not filled this slot yet.
            if (card == null)
                return;
            Bind(card, index);
            var (line, column) = Math.DivRem(index, Columns);
            card.Transform.LocalPosition = new Vector3(column * m_cellWidth, -line * m_cellHeight, card.Transform.LocalPosition.Z);
        }
    }

    /// <summary>Shows the visible entries of a horizontal list.</summary>
    public void UpdateListHor(bool scroll, bool refreshAll)
    {
        if (m_ScrollView == null || m_cellList is null)
            return;
        var wasDraggedPastBeginning = m_ScrollView.dragEffect == UIReuseScrollView.DragEffect.MomentumAndSpring
            && m_ScrollView.SpringDirection == UIReuseScrollView.ESPRING_DIRECTION.Left;
        // Skips the update, because the MathF.Abs below would select wrong entries.
        if (wasDraggedPastBeginning)
            return;
        ReleaseCards(scroll, refreshAll);
        var first = FirstLine(MathF.Abs(m_ScrollView.Transform.LocalPosition.X), m_cellWidth);
        var end = Math.Min(DataCount, first + m_maxLine);
        for (var index = first; index < end; index++)
        {
            var card = GetCell(index % m_maxLine);
            // Stops if AddCard has not filled this slot yet.
            if (card == null)
                return;
            Bind(card, index);
            card.Transform.LocalPosition = new Vector3(index * m_cellWidth, 0, 0);
        }
    }

    void ILateFrame.LateFrame()
    {
        if (m_ScrollView == null || m_cellList is null)
            return;
        if (m_ScrollView.panel != null && m_ScrollView.panel.ViewSize != _view)
            UpdateAllCellData();
        var position = m_ScrollView.Transform.LocalPosition;
        var offset = IsVertical ? position.Y : position.X;
        if (offset == lastPos)
            return;
        var cellSize = IsVertical ? m_cellHeight : m_cellWidth;
        var cardCount = IsVertical ? m_maxLine * Columns : m_maxLine;
        // Updates the cards. Without disableDragIfFits, skips short lists, in which each entry keeps its own card.
        if (m_ScrollView.disableDragIfFits || DataCount >= cardCount)
            Validate(scroll: true, refreshAll: MathF.Abs(offset - lastPos) > cellSize);
        lastPos = offset;
    }

    /// <summary>Creates cards until there are <paramref name="count"/>. Stops if <see cref="MakeCard"/> is null or creates none.</summary>
    void Enlarge(int count)
    {
        while (m_cellList!.Length < count)
        {
            var card = MakeCard?.Invoke();
            if (card == null)
                return;
            Array.Resize(ref m_cellList, m_cellList.Length + 1);
            AddCard(card);
        }
    }

    /// <summary>Returns the last line to which <see cref="SetPosition(int)"/> normally scrolls. May be negative.</summary>
    int LastStart(int lines) => lines + 1 - m_maxLine;

    /// <summary>Limits <paramref name="line"/> to <see cref="LastStart"/>, unless <see cref="SetPosition(int)"/> must reach the end of the list.</summary>
    int LimitLine(int line)
    {
        var canPullAnyLine = m_Column > 1 ? isPullTopWhenMultiVerticalCellList : isPullTopWhenVerticalCellList;
        return canPullAnyLine ? line : Math.Min(line, LastStart(Lines));
    }

    /// <summary>Hides all cards to fill them again, if <paramref name="refreshAll"/> is true.</summary>
    /// <param name="scroll">false to stop the scrolling; ignored unless <paramref name="refreshAll"/> is true</param>
    void ReleaseCards(bool scroll, bool refreshAll)
    {
        if (!refreshAll)
            return;
        foreach (var card in m_cellList!)
        {
            if (card == null)
                continue;
            card.Object.SetActive(false);
            card.DataIndex = NoData;
        }
        if (!scroll)
            m_ScrollView!.StopScroll();
    }

    static int FirstLine(float offset, int cellSize) => (int)MathF.Floor(MathF.Max(offset, 0) / cellSize);

    static void Bind(UIReuseCard card, int index)
    {
        card.Object.SetActive(true);
        if (card.DataIndex == index)
            return;
        card.DataIndex = index;
        card.SetData(index);
    }
}
