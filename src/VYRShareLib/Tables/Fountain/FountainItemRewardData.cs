namespace VYRShareLib;

/// <summary>An item that a fountain may give.</summary>
[TableRecord]
public class FountainItemRewardData
{
    [Index(0)] public virtual int groupId { get; set; }
    [Index(1)] public virtual int prob { get; set; } // its weight in the group
    [Index(2), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(3)] public virtual int count { get; set; }

    /// <summary>The item's grade, known once the tables are linked.</summary>
    [JsonIgnore] public short itemRank { get; set; }

    public void SetItemRank() => itemRank = DataManager.Instance.GetItemData(itemId)?.itemRank ?? 0;
}
