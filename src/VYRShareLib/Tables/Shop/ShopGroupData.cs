namespace VYRShareLib;

/// <summary>A shop of an NPC.</summary>
[TableRecord]
public class ShopGroupData
{
    [Index(0)] public virtual short shopGroup { get; set; }
    [Index(1)] public virtual eShopType shopType { get; set; }
    [Index(2), TextKey] public virtual string? shopTitle { get; set; }
    [Index(3)] public virtual string? shopImage { get; set; } // shown when the merchant has none
    [Index(4), RefersTo("EffectData.id")] public virtual int uiSoundEffectID { get; set; }
}
