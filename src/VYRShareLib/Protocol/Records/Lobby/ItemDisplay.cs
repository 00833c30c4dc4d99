namespace VYRShareLib;

/// <summary>An equipped item of a character in the lobby.</summary>
[WireRecord(54)]
public partial class ItemDisplay
{
    [Wire(1)] public virtual long charGuid { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
}
