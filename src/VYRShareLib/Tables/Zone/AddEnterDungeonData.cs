namespace VYRShareLib;

/// <summary>The cost of additional time in a dungeon.</summary>
[TableRecord]
public class AddEnterDungeonData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int addEnterGroupId { get; set; }
    [Index(2)] public virtual int enterCount { get; set; } // the number of the purchase, from 1; a row with 0 is offered every time
    [Index(3), RefersTo("ItemData.itemId")] public virtual int enterCountNeedItemId { get; set; }
    [Index(4)] public virtual int enterCountNeedItemCount { get; set; }

    /// <summary>Replaces the content of the list with the cost.</summary>
    [PublicAPI]
    public void GetEnterCountNeedItemInfos(ref List<ItemIdCountPair> itemInfos)
    {
        itemInfos.Clear();
        itemInfos.Add(new ItemIdCountPair(enterCountNeedItemId, enterCountNeedItemCount));
    }
}
