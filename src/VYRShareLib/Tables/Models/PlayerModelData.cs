namespace VYRShareLib;

/// <summary>A player's model. Its attacks are in a table of their own.</summary>
[TableRecord]
public partial class PlayerModelData : ModelData
{
    public override ModelType Type => ModelType.PlayerModelData;

    [Index(30), RefersTo("AttackParam.ParamId")] public virtual short attackParamId1 { get; set; }
    [Index(31), RefersTo("AttackParam.ParamId")] public virtual short attackParamId2 { get; set; } // with an extended weapon; 0 for none

    /// <summary>The rows for <see cref="attackParamId1"/> and, if it exists, <see cref="attackParamId2"/>. Set when the tables are linked.</summary>
    [JsonIgnore] public List<AttackParam>? attackParams;

    public override AttackParam GetAttackParam(bool isExtendWeapon) => attackParams switch
    {
        null or [] => new AttackParam(),
        [_, var extended, ..] when isExtendWeapon => extended,
        [var first, ..] => first,
    };
}
