namespace VYRShareLib;

public partial class CharacterAi
{
    /// <summary>None for characters whose deeds count for no collection.</summary>
    public CollectionEvents? collectionEvents { get; private set; }

    /// <summary>Turns what happens to the character into progress of its collection book.</summary>
    public partial class CollectionEvents
    {
        public void OnItemGetEvent(int itemId, int itemType, long count) { } // TODO(Collection)

        public void Clear()
        {
        }
    }
}
