namespace VYRShareLib;

/// <summary>A title that a character can wear, with its status effect.</summary>
[TableRecord]
public partial class TitleData
{
    [Index(0)] public virtual byte id { get; set; }
    [Index(1), TextKey] public virtual string? name { get; set; }
    [Index(2), RefersTo("StatusEffect.id")] public virtual short passiveSkillId { get; set; }
    [Index(3)] public virtual short passiveSkillLevel { get; set; }
    [Index(4), RefersTo("StatusEffect.id")] public virtual int statusEffectId { get; set; }

    /// <summary>Set when the tables are linked.</summary>
    [JsonIgnore] public StatusEffect? statusEffect { get; private set; }

    public void SetStatusEffect(StatusEffect? value) => statusEffect = value;
}
