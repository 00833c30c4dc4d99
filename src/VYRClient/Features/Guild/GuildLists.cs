namespace VYRClient;

/// <summary>Fills the lists of the guild windows. Reuses cards, and hides surplus ones.</summary>
static class GuildLists
{
    /// <param name="cardName">prefix for the names of the card objects; a number from 0 follows</param>
    public static void FillRows<T>(this UIBase window, string gridKey, int kind, string cardName, List<T> entries, Action<ListCardGuildBase, T> fill,
        UICard.SelectCardDelegate onSelect)
    {
        var number = 0;
        window.FillFromTop(gridKey, entries, parent => ListCardGuildBase.CreateGuildBase(parent, kind)!, (card, entry) =>
        {
            card.Object.Name = $"{cardName}{number:D2}";
            number++;
            // The card's index starts at 1, not at 0.
            card.index = number;
            card.EventSelect = onSelect;
            fill(card, entry);
            card.SetData();
        });
    }
}
