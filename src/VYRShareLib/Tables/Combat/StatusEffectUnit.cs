namespace VYRShareLib;

/// <summary>
/// One part of a status effect. For a stat the value is its number and the amount what it gains; for a summon the value is the NPC;
/// for morphs and pets the amount is their id; forced moves have their distance in tenths.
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
