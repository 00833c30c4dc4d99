using Engine;

namespace VYRClient;

/// <summary>Fills a short list whose cards all exist at once.</summary>
public static class CardGrid
{
    public static T? Create<T>(string path, SceneObject parent) where T : UIBase
    {
        var card = UIManager.Instance.CreateUI<T>(path);
        if (card != null)
            UIBase.AddChild2(parent, card.Object);
        return card;
    }

    /// <summary>Reuses the grid's cards and makes those that lack. Spare ones are hidden.</summary>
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
}
