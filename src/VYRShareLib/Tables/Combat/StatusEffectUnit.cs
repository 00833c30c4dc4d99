namespace VYRShareLib;

/// <summary>
/// One part of a status effect. For stats, <see cref="value"/> is the stat and <see cref="amount"/> its increase. For summons, value is the NPC.
/// For morphs and pets, amount is their id. Forced movements have their distance in tenths of a world unit.
/// </summary>
[TableRecord]
public partial class StatusEffectUnit : ISkillEditorData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eStatusEffectUnit type { get; set; }
    [Index(2)] public virtual int amount { get; set; }
    [Index(3)] public virtual int value { get; set; }
    [Index(4), RefersTo("EffectData.id")] public virtual int effectId { get; set; }

    public sealed class EditorDataID() : SkillEditorDataID("_StatusEffectUnit_");

    public IEditorDataID GetIDForEditor() => new EditorDataID { id = id };
    public void SetIDFromEditor(IEditorDataID value) => id = ((EditorDataID)value).id;
    public Enum? GetTypeForEditor() => null;

    public void SetTypeFromEditor(Enum? type)
    {
    }
}
