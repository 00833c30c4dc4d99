using Engine;

namespace VYRClient;

/// <summary>Short lists whose cards are made once and used again.</summary>
static class CardGrids
{
    /// <summary>Shows a card for each entry and hides the rest.</summary>
    /// <param name="cards">those that the grid has got so far</param>
    public static void Fill<TCard, TEntry>(this Grid grid, List<TCard> cards, string template, IEnumerable<TEntry> entries, Action<TCard, TEntry> show) where TCard : UICard
    {
        var count = 0;
        foreach (var entry in entries)
        {
            if (count == cards.Count)
            {
                cards.Add((TCard)UIBase.CreateNew(template)!);
                cards[count].SetUIParent(grid.Object, false);
            }
            cards[count].Show();
            show(cards[count++], entry);
        }
        foreach (var spare in cards.Skip(count))
            spare.Hide();
        grid.Reposition();
    }
}
