/*
 * Reads the skill steps from JSON into a dictionary by id and prepares each row for use. Read
 * precomputes the area values, and LoaderSkillSequence later links status effects, clips and
 * further steps into the same row objects. Check compares the steps with the status effect table,
 * so that table has to be loaded by then.
 */
namespace VYRShareLib;

/// <summary>Holds the steps of skills.</summary>
[TableRecord]
public partial class LoaderSkillUnit : BaseLoader
{
    const string File = "SkillUnitData.json", Table = "SkillUnit";

    [Index(0)] public virtual Dictionary<int, SkillUnit>? _skillUnitDict { get; set; }

    public override void Read(string dataFilePath)
    {
        _skillUnitDict = GetDataMap(dataFilePath + "/GameData/" + File, Table, (SkillUnit row) => row.id);
        foreach (var unit in _skillUnitDict.Values)
            unit.PreCalcScopeValues();
    }

    /// <summary>
    /// A nonzero statusEffectId also counts as missing while the status effect table is not loaded,
    /// because a null result is not true either.
    /// </summary>
    public override void Check()
    {
        foreach (var unit in _skillUnitDict?.Values ?? Enumerable.Empty<SkillUnit>())
        {
            // The second id in the message is that of the missing status effect.
            if (unit.statusEffectId != 0 && GetStatusEffectDict()?.ContainsKey(unit.statusEffectId) != true)
                AddErrorMessage(File, $"id ({unit.id}): SkillUnitData {unit.statusEffectId} is not exist");
            // Here, a heading takes the place of the file name.
            if (!HasValidRanges(unit))
                AddErrorMessage("Skill scope range value error", $"{unit.id} {unit.scopeType} scopeRange1:{unit.scopeRange1} scopeRange2:{unit.scopeRange2}");
        }
    }

    /// <summary>
    /// A circle has only a radius, so ranges of 50 and 0 pass, while 50 and 30 are reported. Scope
    /// types not named here pass with whatever ranges they have.
    /// </summary>
    static bool HasValidRanges(SkillUnit unit) => unit.scopeType switch
    {
        eSkillScopeType.Fan or eSkillScopeType.Square => unit.scopeRange1 != 0 && unit.scopeRange2 != 0,
        eSkillScopeType.Circle => unit.scopeRange1 != 0 && unit.scopeRange2 == 0,
        _ => true,
    };

    public SkillUnit? GetSkillUnitData(int id) => _skillUnitDict?.GetValueOrDefault(id);
    /// <summary>
    /// Hands out the live dictionary, through which LoaderSkillSequence changes the rows.
    /// </summary>
    public Dictionary<int, SkillUnit>? GetSkillUnitDict() => _skillUnitDict;
    public static Dictionary<int, StatusEffect>? GetStatusEffectDict() => DataManager.Instance.loaderStatusEffect?.GetStatusEffectDict();

    [PublicAPI] public static EffectData? GetEffectData(int id) => DataManager.Instance.loaderEffect?.GetEffect(id);

    [PublicAPI]
    public Dictionary<string, SkillUnit> LoadDatasFromJsonForEditor() =>
        EditorLoader.ReadRows<SkillUnit>(File, Table).ToDictionary(row => row.GetIDForEditor().ToString()!);

    /// <summary>
    /// Keys are the bare id, such as "1201", instead of the editor id's text.
    /// </summary>
    [PublicAPI]
    public Dictionary<string, SkillUnit> LoadDatasFromJsonForEffectEditor() =>
        EditorLoader.ReadRows<SkillUnit>(File, Table).ToDictionary(row => $"{row.id}");
}
