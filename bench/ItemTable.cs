/*
 * Defines a table of items, keyed by number, whose rows mix integers of several sizes, strings, a
 * float, a flag and an array. The rows can also be written by MemoryPack.
 */
using MemoryPack;
using VYRShareLib;

namespace Bench;

[TableRecord]
public class ItemTable : BaseLoader
{
    public override eLoaderType Type => eLoaderType.LoaderItem;
    /// <summary>
    /// Always throws, so the rows have to be assigned or deserialized instead of read from a path.
    /// </summary>
    public override void Read(string dataFilePath) => throw new InvalidOperationException("This table has no source.");

    [Index(0)] public virtual Dictionary<int, ItemRow> rows { get; set; }
}

[TableRecord, MemoryPackable]
public partial class ItemRow
{
    /// <summary>
    /// MemoryPack writes members in the order they are declared, so moving a property changes its
    /// bytes.
    /// </summary>
    [Index(0)] public virtual int itemId { get; set; }
    [Index(1)] public virtual string name { get; set; }
    [Index(2)] public virtual string description { get; set; }
    [Index(3)] public virtual string icon { get; set; }
    [Index(4)] public virtual int itemType { get; set; }
    [Index(5)] public virtual short itemRank { get; set; }
    [Index(6)] public virtual int equipSlot { get; set; }
    [Index(7)] public virtual long sellPrice { get; set; }
    [Index(8)] public virtual float weight { get; set; }
    [Index(9)] public virtual short limitLevel { get; set; }
    [Index(10)] public virtual int[] stats { get; set; }
    [Index(11)] public virtual bool isTrade { get; set; }
}
