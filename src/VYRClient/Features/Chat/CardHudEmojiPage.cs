using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A page with the emojis of one group.</summary>
public class CardHudEmojiPage : UICard
{
    readonly List<CardHudChatEmoji> listCardBtnChatIcon = [];
    int page, bodyGridSize, cellSize, xCount, yCount;

    /// <summary>Position of the page on the canvas.</summary>
    public Vector2 center { get; private set; }

    /// <summary>Number of the emoji group, from 1; 0 for none. Setting it also fills the page.</summary>
    public int Page
    {
        get => page;
        set
        {
            page = value;
            PushAllCardBtnChatMenu(UIName.CARD_HUD_CHAT_EMOJI);
            if (page == 0)
                return;
            CalCulateDefaultInfo();
            RefreshEmojiPage();
        }
    }

    Grid Cells => GetUIEventObjectMust<Grid>("grid_emoji");

    public static CardHudChatEmoji? PopCardChat(string path) => path == UIName.CARD_HUD_CHAT_EMOJI ? ResourceManager.PopType<CardHudChatEmoji>() : null;

    [PublicAPI]
    public static Vector2 CalcUIPosFromMousePos(Vector2 pointer)
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        return Vector2.Clamp(pointer, Vector2.Zero, screen) - screen / 2;
    }

    [PublicAPI] public void SetInfo(float gridSize, int pageCount) => bodyGridSize = (int)gridSize;

    /// <param name="position">Column and row, counted from 1 at the lower left.</param>
    [PublicAPI] public CardHudChatEmoji? GetEmoji(Vector2 position) => listCardBtnChatIcon.Find(card => card.posVec == position);

    /// <summary>Returns the page's emojis to their pool if <paramref name="path"/> is <see cref="UIName.CARD_HUD_CHAT_EMOJI"/>.</summary>
    public void PushAllCardBtnChatMenu(string path)
    {
        if (path == UIName.CARD_HUD_CHAT_EMOJI)
            CardPool.PushAll(listCardBtnChatIcon);
    }

    [PublicAPI]
    public void PushCard()
    {
        Page = 0;
        OnPushMemoryPool();
    }

    [PublicAPI] public void SetData() { }
    [PublicAPI] public void CalCulateBodyRect() { }

    void CalCulateDefaultInfo()
    {
        // Adds up the positions of the page and its ancestors, because each is relative to its parent.
        center = Vector2.Zero;
        for (var ancestor = Transform; ancestor != null; ancestor = ancestor.Parent)
            center += ancestor.LocalPosition.AsVector2();
        cellSize = (int)Cells.CellWidth;
        xCount = bodyGridSize / cellSize;
        yCount = xCount; // the page is square
        Cells.MaxPerLine = xCount;
    }

    void RefreshEmojiPage()
    {
        foreach (var (index, row) in ChatManager.Instance.GetEmojiDatas(page).Take(xCount * yCount).Index())
        {
            var card = PopCardChat(UIName.CARD_HUD_CHAT_EMOJI)!;
            // Counts the rows from the bottom, although the list begins at the upper left.
            card.SetPosVector(index % xCount + 1, yCount - index / xCount);
            card.ShowIn(Cells, row);
            listCardBtnChatIcon.Add(card);
        }
        Cells.Reposition();
    }
}
