namespace VYRClient;

/// <summary>Pools of cards in <see cref="ResourceManager"/>, one for each card class.</summary>
public static class CardPool
{
    /// <summary>Creates a pool of <paramref name="size"/> cards. Does nothing if the class already has a pool.</summary>
    /// <param name="onPush">clears and hides a card; runs when a card is created or returns to the pool</param>
    public static void Create<T>(int size, Action<T> onPush) where T : UICard =>
        ResourceManager.CreateTypePool(size, () => UIBase.CreateNew<T>()!, onPush: onPush, onDelete: static card => card._Delete());

    /// <summary>Returns the cards to the pool, and clears the list.</summary>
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
