using Engine;

namespace VYRClient;

/// <summary>Fills grids with cards. For long lists, <see cref="UIReuseGrid"/> needs fewer cards.</summary>
public static class CardGrid
{
    public static T? Create<T>(SceneObject parent) where T : UIBase
    {
        var card = UIManager.Instance.CreateUI<T>();
        if (card != null)
            // Attaches the card at the parent's centre, and draws it in front of the parent.
            UIBase.AddChild2(parent, child: card.Object);
        return card;
    }

    public static T Show<T>(SceneObject parent) where T : UIBase => ShowExisting(UIManager.Instance.CreateUI<T>()!, parent);

    /// <summary>Shows an existing card in the centre of a parent.</summary>
    public static T ShowExisting<T>(T card, SceneObject parent) where T : UIBase
    {
        if (card.GetComponent<Widget>() is { } widget)
            widget.AnchorTo(null);
        // Attaches the card at the parent's centre, and draws it in front of the parent.
        UIBase.AddChild2(parent, card.Object);
        card.Show();
        return card;
    }

    public static List<T> CreateHidden<T>(Component parent, int count) where T : UIBase
    {
        var cards = new List<T>();
        for (var i = 0; i < count; i++)
        {
            var card = UIBase.CreateNew<T>()!;
            card.SetUIParent(parent.Object, setAnchor: false);
            card.Hide();
            cards.Add(card);
        }
        return cards;
    }

    /// <summary>Shows a card for each entry. Spare cards are deactivated for later use.</summary>
    public static void Fill<TCard, TEntry>(Grid grid, List<TEntry> entries, Func<SceneObject, TCard> create, Action<TCard, TEntry> fill) where TCard : UIBase
    {
        for (var i = 0; i < Math.Max(entries.Count, grid.ChildCount); i++)
        {
            if (i == grid.ChildCount)
                create(grid.Object).Object.Name = $"{typeof(TCard).Name}{i:D2}";
            var card = UIBase.GetCard<TCard>(grid, i)!;
            card.Object.SetActive(i < entries.Count);
            if (i < entries.Count)
                fill(card, entries[i]);
        }
        grid.Reposition();
    }

    /// <summary>Shows a card for each entry, and scrolls back to the first.</summary>
    public static void FillFromTop<TCard, TEntry>(Grid grid, List<TEntry> entries, Func<SceneObject, TCard> create, Action<TCard, TEntry> fill) where TCard : UIBase
    {
        Fill(grid, entries, create, fill);
        if (grid.Transform.Parent!.GetComponent<ScrollView>() is { } scroll)
            scroll.ResetPosition();
    }

    public static void FillFromTop<TCard, TEntry>(this UIBase window, string gridKey, List<TEntry> entries, Func<SceneObject, TCard> create, Action<TCard, TEntry> fill)
        where TCard : UIBase => FillFromTop(window.GetUIEventObjectMust<Grid>(gridKey), entries, create, fill);

    /// <param name="cards">receives the cards that are created</param>
    public static void Fill<TCard, TEntry>(Grid grid, List<TCard> cards, IEnumerable<TEntry> entries, Action<TCard, TEntry> fill) where TCard : UIBase =>
        Fill(grid, [.. entries], parent =>
        {
            var card = Show<TCard>(parent);
            cards.Add(card);
            return card;
        }, fill);

    /// <summary>Shows the given number of cards, and hides spare ones.</summary>
    /// <returns>the cards in use</returns>
    public static List<T> Fill<T>(Grid grid, int count, string name, Func<SceneObject, T?> create, Action<T, int> fill) where T : UIBase
    {
        var cards = new List<T>();
        for (var i = 0; i < Math.Max(count, grid.ChildCount); i++)
        {
            var card = i < grid.ChildCount ? UIBase.GetCard<T>(grid, i) : create(grid.Object);
            if (card == null)
                break;
            card.Object.Name = $"{name}{i:D2}";
            if (card is UICard numbered)
                numbered.index = i;
            if (i >= count)
            {
                card.Hide();
                continue;
            }
            card.Show();
            fill(card, i);
            cards.Add(card);
        }
        grid.Reposition();
        return cards;
    }

    public static void ResetScroll(Grid grid)
    {
        if (grid.Object.GetInParents<ScrollView>() is { } scroll)
            scroll.ResetPosition();
    }
}
