namespace VYRShareLib;

/// <summary>One kind of pet.</summary>
[TableRecord]
public partial class PetData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), TextKey] public virtual string? name { get; set; }
    [Index(2), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; } // item that represents the pet
    [Index(3)] public virtual bool petMixFlag { get; set; }
    [Index(4)] public virtual bool petAwakenFlag { get; set; }
    [Index(5)] public virtual int petAwakenProb { get; set; }
    [Index(6), RefersTo("StatusEffect.id")] public virtual int summonStatusEffect { get; set; } // active while the pet is summoned
    [Index(7), RefersTo("StatusEffect.id")] public virtual int awakenStatusEffect { get; set; } // its stats count once the pet is awakened
    [Index(8)] public virtual eItemGrade petRank { get; set; }
    [Index(9)] public virtual string? icon { get; set; }
    [Index(10), RefersTo("ModelPetData.modelId")] public virtual int modelId { get; set; }
    [Index(11)] public virtual string? description { get; set; }
    [Index(12)] public virtual string? icon_disable { get; set; }
    [Index(13)] public virtual string? icon_large { get; set; }
}
