namespace VYRShareLib;

/// <summary>The model of a monster, an NPC or a field object, with its attacks.</summary>
[TableRecord]
public partial class NonPlayerModelData : ModelData
{
    public override ModelType Type => ModelType.NonPlayerModelData;

    [Index(30)] public virtual AttackParam? attackParam { get; set; }

    public void SetAttackParam(AttackParam param) => attackParam = param;
    public override AttackParam GetAttackParam(bool isExtendWeapon) => attackParam!;
}
