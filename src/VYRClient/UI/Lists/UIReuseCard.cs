namespace VYRClient;

/// <summary>A card in a <see cref="UIReuseGrid"/>. The grid uses it again for other entries as the player scrolls.</summary>
public abstract class UIReuseCard : UICard
{
    /// <summary>Index of the entry that the card shows; -1 while the card is unused.</summary>
    public int DataIndex { get; set; }

    public abstract void SetData(int index);
}
