namespace VYRShareLib;

[WireRecord(32)]
public partial class CharStatusEffect
{
    [Wire(2)] public virtual int statusEffectId { get; set; }
    [Wire(4)] public virtual float timeDuration { get; set; } // seconds left; below 0 if it does not end
    [Wire(5)] public virtual byte deletedFlag { get; set; } // an eStatusEffectDeleteFlag
    [Wire(8)] public virtual int attackerzId { get; set; }
    [Wire(9)] public virtual VYRVector? afterPos { get; set; } // position to which the effect moved the character
    [Wire(10)] public virtual int randomValue { get; set; } // rolled for the random part of the effect
}
