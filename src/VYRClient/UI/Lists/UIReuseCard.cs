namespace VYRClient;

/// <summary>A card of a long list, which shows other entries as the player scrolls.</summary>
public abstract class UIReuseCard : UICard
{
    /// <summary>Index of the entry that the card shows.</summary>
    public int DataIndex { get; set; }

    public abstract void SetData(int index);
}
