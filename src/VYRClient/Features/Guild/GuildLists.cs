using Engine;

namespace VYRClient;

/// <summary>Fills the guild windows' lists. Cards are used again, and those left over are hidden.</summary>
static class GuildLists
{
    /// <param name="cardName">Each card is named by it and by its place.</param>
    public static void FillRows<T>(this UIBase window, string gridKey, int kind, string cardName, List<T> entries, Action<ListCardGuildBase, T> fill,
        UICard.SelectCardDelegate onSelect)
    {
        var place = 0;
        window.FillList(gridKey, entries, parent => ListCardGuildBase.CreateGuildBase(parent, kind)!, (card, entry) =>
        {
            (card.Object.Name, card.index, card.EventSelect) = ($"{cardName}{place:D2}", ++place, onSelect);
            fill(card, entry);
            card.SetData();
        });
    }

    public static void FillList<TCard, T>(this UIBase window, string gridKey, List<T> entries, Func<SceneObject, TCard> create, Action<TCard, T> fill) where TCard : UIBase =>
        FillList(window.GetUIEventObjectMust<Grid>(gridKey), entries, create, fill);

    public static void FillList<TCard, T>(Grid grid, List<T> entries, Func<SceneObject, TCard> create, Action<TCard, T> fill) where TCard : UIBase
    {
        CardGrid.Fill(grid, entries, create, fill);
        if (grid.Transform.Parent!.GetComponent<ScrollView>() is { } scroll)
            scroll.ResetPosition();
    }
}
