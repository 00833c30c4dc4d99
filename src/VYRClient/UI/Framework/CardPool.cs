namespace VYRClient;

/// <summary>Keeps cards of one template in the resource manager's pool of their class.</summary>
public static class CardPool
{
    /// <summary>An existing pool stays as it is.</summary>
    /// <param name="onPush">Makes a card that comes back forget what it showed, and parks it.</param>
    public static void Create<T>(int size, Action<T> onPush) where T : UICard =>
        ResourceManager.CreateTypePool(size, () => UIBase.CreateNew<T>()!, onPush: onPush, onDelete: static card => card._Delete());

    /// <summary>Gives the cards back and empties the list.</summary>
    public static void PushAll<T>(List<T> cards) where T : UICard
    {
        foreach (var card in cards)
        {
            if (card != null)
                ResourceManager.PushType(card);
        }
        cards.Clear();
    }
}
