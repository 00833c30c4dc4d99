namespace VYRShareLib;

/// <summary>A buff, debuff or other temporary state of a character.</summary>
[TableRecord]
public partial class StatusEffect : ISkillEditorData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("StatusEffectUnit.id")] public virtual int[]? units { get; set; }
    [Index(2)] public virtual int category { get; set; } // effects of one category replace each other; 30000 for blessings
    [Index(3)] public virtual short level { get; set; } // a lower level never replaces a higher one
    [Index(4)] public virtual short keepType { get; set; } // bits: 1 saved, 2 kept at death, 4 kept across zones
    [Index(5)] public virtual StatusEffectOverlapType overlapType { get; set; }
    [Index(6)] public virtual int duration { get; set; } // milliseconds, -1 if it does not end
    [Index(7), RefersTo("EffectData.id")] public virtual int effectId { get; set; } // shown while the status effect lasts
    [Index(8)] public virtual string? icon { get; set; }
    [Index(9), TextKey] public virtual string? desc { get; set; } // text key of the effect's name
    [Index(10), TextKey] public virtual string? effectDesc { get; set; }
    [Index(11)] public virtual bool isBuff { get; set; }
    [Index(12)] public virtual eSEPeriodType periodType { get; set; }
    [Index(13)] public virtual eBroadCastType broadCastType { get; set; }
    [Index(14)] public virtual int iconUse { get; set; } // 0 hides the status effect in the list of buffs
    [Index(15)] public virtual byte buffStack { get; set; } // 1 extends the remaining time when the effect is applied again
    [Index(17), TextKey] public virtual string? effectOptionDesc { get; set; }
    [Index(18)] public virtual eStatusEffectType statusType { get; set; }

    // AddUnit fills these values from the units, once after each load.

    [JsonIgnore] public Stat stat { get; } = new();
    [JsonIgnore] public List<StatusEffectUnit> unitList { get; } = [];
    [JsonIgnore] public List<int> npcIDsForSummon { get; } = [];
    [JsonIgnore] public bool hasDOT { get; private set; }
    [JsonIgnore] public int dotDmg { get; private set; }
    [JsonIgnore] public int morphId { get; private set; }
    [JsonIgnore] public int petId { get; private set; }
    [JsonIgnore] public int recommendItemId { get; private set; }
    [JsonIgnore] public bool isDisableBattleTarget { get; private set; }
    [JsonIgnore] public InstanceSettingData.eDungeonType blockDungeonType { get; private set; }
    [JsonIgnore] public int blockZoneId { get; private set; }

    public bool isDBSave => (keepType & 1) != 0;
    public bool isDeadKeep => (keepType & 2) != 0;
    public bool isZoneKeep => (keepType & 4) != 0;
    public bool isStackable => buffStack == 1;

    /// <summary>Adds a unit. Skips Ride and Flight units and returns false if <see cref="broadCastType"/> is not All, because other clients would not receive them.</summary>
    public bool AddUnit(StatusEffectUnit u)
    {
        switch (u.type)
        {
            case eStatusEffectUnit.StatAdd:
                stat.AddStatUnit(Stat.ConvertType(u.value), u.amount);
                break;
            case eStatusEffectUnit.DotDmg:
                hasDOT = true;
                dotDmg += u.amount;
                break;
            case eStatusEffectUnit.SummonBattleNpc:
                npcIDsForSummon.Add(u.value);
                break;
            case eStatusEffectUnit.DisableBattleTarget:
                isDisableBattleTarget = true;
                break;
            case eStatusEffectUnit.Ride or eStatusEffectUnit.Flight when broadCastType != eBroadCastType.All:
                return false;
            case eStatusEffectUnit.Morph:
                morphId = u.amount;
                break;
            case eStatusEffectUnit.Pet:
                petId = u.amount;
                break;
            case eStatusEffectUnit.BlockDungeonType:
                blockDungeonType = (InstanceSettingData.eDungeonType)u.value;
                blockZoneId = u.amount;
                break;
            case eStatusEffectUnit.RecommendItem:
                recommendItemId = u.value;
                break;
        }
        unitList.Add(u);
        return true;
    }

    public sealed class EditorDataID() : SkillEditorDataID("_StatusEffect_");

    public IEditorDataID GetIDForEditor() => new EditorDataID { id = id };
    public void SetIDFromEditor(IEditorDataID value) => id = ((EditorDataID)value).id;
    public Enum? GetTypeForEditor() => null;

    public void SetTypeFromEditor(Enum? type)
    {
    }
}
