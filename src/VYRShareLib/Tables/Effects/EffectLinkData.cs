namespace VYRShareLib;

/// <summary>Plays other effects together, and lists effects for later moments, such as its end or a hit.</summary>
[TableRecord]
public partial class EffectLinkData : EffectData
{
    List<EffectData>? _added;

    [Index(100), RefersTo("EffectData.id")] public virtual List<int>? addEffect { get; set; } // effects that start with the link; a 0 at the first index is replaced by a sound
    [Index(101)] public virtual List<LinkEffectInfo>? linkEffects { get; set; }
    [Index(103), RefersTo("EffectData.id")] public virtual List<int>? raceEffect { get; set; } // by class: others, melee, sword, range, magic
    [Index(104)] public virtual bool isTargetLink { get; set; } // isTargetLink and isRaceLink follow from the lists
    [Index(105)] public virtual bool isRaceLink { get; set; }
    [Index(106)] public virtual bool isAutoLifeTime { get; set; } // lasts as long as the effects of addEffect
    [Index(107)] public virtual List<WeaponItemTypeEffect>? weaponItemTypeEffectList { get; set; }

    public override eEffectType CastType => eEffectType.Link;

    public override bool EngineConvert() => true;

    public bool IsAdditionEffect(int effectId) => addEffect?.Contains(effectId) == true;

    public void SetAdditionEffectData(List<EffectData>? rows) => _added = rows;
    [PublicAPI] public List<EffectData>? GetAdditionEffectData() => _added;

    /// <summary>Finds the effect for a type of weapon. False if there is none.</summary>
    public bool GetWeaponEffectID(eItemType itemType, out int effectID)
    {
        foreach (var weapon in weaponItemTypeEffectList ?? [])
        {
            if (weapon.itemType != itemType)
                continue;
            effectID = weapon.effectID;
            return true;
        }
        effectID = 0;
        return false;
    }

    [TableRecord]
    public struct LinkEffectInfo
    {
        [Index(0)] public eLinkEffectType linkEffectType { get; set; }
        [Index(1), RefersTo("EffectData.id")] public int linkEffectID { get; set; }
    }

    [TableRecord]
    public struct WeaponItemTypeEffect
    {
        [Index(0)] public eItemType itemType { get; set; }
        [Index(1), RefersTo("EffectData.id")] public int effectID { get; set; }
    }
}
