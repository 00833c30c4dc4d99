namespace VYRClient;

/// <summary>A card of a long list: it shows now this entry, now that one.</summary>
public abstract class UIReuseCard : UICard
{
    /// <summary>The entry that the card shows.</summary>
    public int DataIndex { get; set; }

    public abstract void SetData(int index);
}
