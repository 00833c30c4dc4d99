namespace VYRShareLib;

/// <summary>Holds the skills at all their levels. Links all skill tables.</summary>
[TableRecord]
public partial class LoaderSkillSequence : BaseLoader
{
    const string File = "SkillSequenceData.json", Table = "SkillSequence";

    [Index(0)] public virtual Dictionary<int, SkillSequence>? _skillSeqDict { get; set; }

    public static int MakeSkillDataKey(int skillid, short skilllv) => skillid * 10000 + skilllv;

    public override void Read(string dataFilePath) =>
        _skillSeqDict = GetDataMap(dataFilePath + "/GameData/" + File, Table, (SkillSequence row) => MakeSkillDataKey(row.id, row.lv));

    /// <summary>Links skills, steps, status effects and animations. Must run only once for each load, as it appends to the rows.</summary>
    public override void ConnectCommon()
    {
        foreach (var unit in GetSkillUnitDict()?.Values ?? Enumerable.Empty<SkillUnit>())
            Connect(unit);
        foreach (var skill in Skills)
        {
            foreach (var id in skill.skillUnitSeq ?? [])
                AddUnitById(id, skill.AddUnit, "SkillUnitData ", skill.id);
            foreach (var id in skill.skillUnitSeqEx ?? [])
            {
                if (id != 0) // 0 for an empty entry
                    AddUnitById(id, skill.AddUnitEx, "SkillUnitData ", skill.id);
            }
        }
        if (DataManager.Instance.loaderSkillAni == null)
            return;
        // Only steps that a skill uses need a clip.
        foreach (var unit in Skills.SelectMany(skill => skill.units.Concat(skill.unitsEx)).Where(unit => unit.aniId != 0 && unit.clipData == null))
            unit.SetAniClip(GetSkillClipData(unit.aniId));
    }

    public static SkillClipData? GetSkillClipData(int id) => DataManager.Instance.loaderSkillAni.GetSkillClipData(id);

    void Connect(SkillUnit unit)
    {
        if (unit.statusEffectId != 0)
        {
            if (GetStatusEffectDict()?.GetValueOrDefault(unit.statusEffectId) is { } effect)
                unit.SetstatusEffect(effect);
            else
                VYRLog.Error($"skillUnit id : {unit.id} statusEffect is null  : {unit.statusEffectId}");
        }
        else if (unit.IsRandomAddStatusEffect)
        {
            VYRLog.Error($"skillUnit id : {unit.id} statusEffect is null ");
        }
        foreach (var id in unit.link ?? [])
        {
            if (id != 0) // 0 for an empty entry
                AddUnitById(id, unit.AddLinkUnit, "SkillUnitData link ", unit.id);
        }
    }

    /// <summary>Passes the unit with the id to <paramref name="add"/>. Logs an error if it does not exist.</summary>
    /// <param name="kind">Start of the error, before the id of the row that names the unit.</param>
    void AddUnitById(int id, Action<SkillUnit> add, string kind, int ownerId)
    {
        if (GetSkillUnitData_inner(id) is { } unit)
            add(unit);
        else
            VYRLog.Error($"존재하지 않는 {kind}{ownerId} {id}");
    }

    public override void ConnectServer()
    {
        foreach (var skill in Skills)
            skill.LoadPattern();
    }

    /// <summary>Reports skills that can be used from too far away: their range must be shorter than the area that they hit, or they would miss the target.</summary>
    public override void Check()
    {
        foreach (var skill in Skills)
        {
            if (skill.targetType == eTargetFilter.Self)
                continue;
            foreach (var unit in skill.units)
            {
                if (unit.targetFilter == eTargetFilter.Self || unit.scopePos == eSkillStartPos.Target)
                    continue;
                var reachesTooFar = skill.range >= unit.scopeRange1;
                if (reachesTooFar)
                    AddErrorMessage("SkillSequence.json", $"SkillSequence range가 (id:{skill.id}) SkillUnit의 scope 보다 길거나 같습니다. unit id:{unit.id}");
                // Reports one unit of a skill at most. A unit with a moveParam moves the character, so the range no longer matters after it.
                if (reachesTooFar || unit.moveParam != 0)
                    break;
            }
        }
    }

    IEnumerable<SkillSequence> Skills => _skillSeqDict?.Values ?? Enumerable.Empty<SkillSequence>();

    public SkillSequence? GetSkillData(int id, short level) => _skillSeqDict?.GetValueOrDefault(MakeSkillDataKey(id, level));
    [PublicAPI] public bool HasSkill(int skillId) => Skills.Any(skill => skill.id == skillId);

    public static Dictionary<int, SkillUnit>? GetSkillUnitDict() => DataManager.Instance.loaderSkillUnit?.GetSkillUnitDict();
    public static Dictionary<int, StatusEffect>? GetStatusEffectDict() => DataManager.Instance.loaderStatusEffect?.GetStatusEffectDict();

    [PublicAPI]
    public Dictionary<string, SkillSequence> LoadDatasFromJsonForEditor() =>
        EditorLoader.ReadRows<SkillSequence>(File, Table).ToDictionary(row => row.GetIDForEditor().ToString()!);

    [PublicAPI] public Dictionary<string, SkillSequence> LoadDatasFromJsonForEffectEditor() => LoadDatasFromJsonForEditor();
}
