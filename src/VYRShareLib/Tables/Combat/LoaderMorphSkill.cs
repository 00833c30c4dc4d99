namespace VYRShareLib;

/// <summary>Holds the forms into which characters can morph.</summary>
[TableRecord]
public partial class LoaderMorphSkill : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, MorphData>? _morphSkillDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _morphSkillDataDict = GetDataMap(dataFilePath + "/GameData/MorphData.json", "morphData", (MorphData row) => row.Id);

    public MorphData? GetMorphData(short id) => _morphSkillDataDict?.GetValueOrDefault(id);

    /// <summary>Returns the first level of the form that a skill gives.</summary>
    [PublicAPI] public MorphData? GetMorphSkillById(int skillId) => _morphSkillDataDict.FindRow(skillId, static (row, skillId) => row.morphLv == 1 && row.morphSkillId == skillId);

    [PublicAPI] public Dictionary<short, MorphData>? GetMorphDic() => _morphSkillDataDict;
}
