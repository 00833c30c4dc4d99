/*
 * Identifies a destroyed item and keeps its myth option with it.
 */
namespace VYRShareLib;

/// <summary>A destroyed item that can be restored.</summary>
[WireRecord(62)]
public partial class BrokenItem
{
    [Wire(1)] public virtual int mId { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(4)] public virtual long serial { get; set; }
    /// <summary>
    /// Has no wire number, so it is not sent; itemId is what identifies the row.
    /// </summary>
    public virtual ItemData? itemData { get; set; }
    [Wire(7)] public virtual ItemMythOpt? mythOpt { get; set; }
}
