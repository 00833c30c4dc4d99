namespace VYRShareLib;

/// <summary>Holds the normal attacks of player models. Other models have theirs in their own rows.</summary>
[TableRecord]
public partial class LoaderAttackParam : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, AttackParam>? _attackParamDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _attackParamDataDict = GetDataMap(dataFilePath + "/GameData/attackParam.json", "PCNormalAttack", (AttackParam row) => row.ParamId);

    public AttackParam? GetAttackParamData(int Id) => _attackParamDataDict?.GetValueOrDefault(Id);
}
