namespace VYRShareLib;

/// <summary>One slot of the quick bar.</summary>
[WireRecord(79)]
public partial class QuickSlot
{
    [Wire(1)] public virtual int slotIndex { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int mId { get; set; }
    [Wire(4)] public virtual bool isOn { get; set; } // used automatically when needed
}
