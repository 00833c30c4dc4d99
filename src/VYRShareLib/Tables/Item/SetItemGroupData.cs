namespace VYRShareLib;

/// <summary>One bonus of an item set, with its condition.</summary>
[TableRecord]
public partial class SetItemGroupData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int setItemGroup { get; set; }
    [Index(2)] public virtual int equipType { get; set; } // what equipValue names: 0 an item type, 1 an item, 2 a slot
    [Index(3)] public virtual int equipValue { get; set; }
    [Index(4)] public virtual int enchantNum { get; set; } // for shards: the bonus applies if this is the lowest enchant level among the equipped ones
    [Index(5)] public virtual string? effectView { get; set; }
    [Index(6), RefersTo("StatusEffect.id")] public virtual int statusEffectId { get; set; }
    [Index(7)] public virtual int count { get; set; } // for other sets: the number of items needed
}
