/*
 * Describes a skill at one level and gathers the steps that it runs. The table supplies only step
 * ids; LoaderSkillSequence resolves them and calls AddUnit or AddUnitEx for each, and LoadPattern
 * on servers. Until then the step lists are empty, and values computed from them, such as
 * EndTimeSec and IsMoveingSkill, are 0 or false. The nested EditorDataID identifies a row in
 * editors by id and level together.
 */
namespace VYRShareLib;

/// <summary>A skill at one level, with its steps (<see cref="SkillUnit"/>).</summary>
[TableRecord]
public partial class SkillSequence : ISkillEditorData
{
    [Index(0)] public virtual short id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2), TextKey] public virtual string? nameK { get; set; }
    [Index(3)] public virtual string? icon { get; set; }
    [Index(4), TextKey] public virtual string? desc { get; set; }
    /// <summary>
    /// Must stay below 10000, as the loader's key is id * 10000 + lv: id 12 at level 3 gives
    /// 120003, but id 1 at level 10000 would share 20000 with id 2 at level 0.
    /// </summary>
    [Index(5)] public virtual short lv { get; set; }
    [Index(6)] public virtual eSkillSlot skillSlot { get; set; }
    [Index(7)] public virtual eSkillType skillType { get; set; }
    [Index(8)] public virtual eTargetFilter targetType { get; set; }
    [Index(9)] public virtual byte reuseType { get; set; }
    [Index(10)] public virtual int coolTime { get; set; } // milliseconds
    [Index(11)] public virtual short range { get; set; } // tenths of a world unit
    [Index(12), RefersTo("SkillUnit.id")] public virtual int[]? skillUnitSeq { get; set; }
    [Index(13), RefersTo("SkillUnit.id")] public virtual int[]? skillUnitSeqEx { get; set; } // steps with an extended weapon
    [Index(14), RefersTo("EffectData.id")] public virtual int effectId { get; set; }
    [Index(15)] public virtual int targetingPattern { get; set; }

    /// <summary>The steps. Filled when the tables are linked.</summary>
    [JsonIgnore] public List<SkillUnit> units { get; } = [];

    /// <summary>The steps with an extended weapon. Filled when the tables are linked.</summary>
    [JsonIgnore] public List<SkillUnit> unitsEx { get; } = [];

    /// <summary>Null in clients: only servers link it.</summary>
    [JsonIgnore] public TargetingPattern? targetPattern { get; private set; }

    /// <summary>Whether a step moves the user. Ignores the steps with an extended weapon.</summary>
    [JsonIgnore] public bool IsMoveingSkill { get; private set; }

    public bool hasExtendSkillUnits => unitsEx.Count > 0;

    /// <summary>
    /// Does not fall back to the normal steps: with isEx set, a skill without extended steps gives
    /// an empty list. See hasExtendSkillUnits.
    /// </summary>
    public List<SkillUnit> GetUnits(bool isEx) => isEx ? unitsEx : units;

    public void AddUnit(SkillUnit unit)
    {
        units.Add(unit);
        // One moving step is enough, and later steps cannot clear the flag.
        IsMoveingSkill |= unit.IsMoveSkill;
    }

    public void AddUnitEx(SkillUnit unit) => unitsEx.Add(unit);
    public void LoadPattern() => targetPattern = DataManager.Instance.GetAggroPattern(targetingPattern);

    public float CoolTimeSec => coolTime * 0.001f;
    /// <summary>
    /// Steps run one after another, so their lengths add up: 400 and 600 ms give 1 second. Steps
    /// with an extended weapon are not counted.
    /// </summary>
    public float EndTimeSec => units.Sum(unit => unit.endTime) * 0.001f;
    public float Range => range * 0.1f;
    public bool IsFriendlySkill => targetType is eTargetFilter.Friend or eTargetFilter.Self or eTargetFilter.Party;
    public bool IsSelfCast => targetType == eTargetFilter.Self;
    /// <summary>
    /// Unlike IsFriendlySkill, leaves out skills that target only the user.
    /// </summary>
    public bool IsSupportSkill => targetType is eTargetFilter.Friend or eTargetFilter.Party;
    public bool IsAwakenSkill => skillSlot == eSkillSlot.Awaken;
    public bool IsCanEquip => skillSlot.IsSlotSkill();

    public sealed class EditorDataID() : SkillEditorDataID("_SkillSeq_")
    {
        public int level { get; set; }

        /// <summary>
        /// The level has to be in the text because LoadDatasFromJsonForEditor uses it as a
        /// dictionary key, and two levels of one skill would otherwise throw as duplicates.
        /// </summary>
        public override string ToString() => $"{base.ToString()},lv:{level}";

        /// <summary>
        /// Reads back what ToString writes. Text that does not match leaves both id and level as
        /// they were.
        /// </summary>
        public override void SetIDFrom(string text)
        {
            // Match puts the pattern of the id in front.
            if (Match(text, @",lv:(\d+)") is not [var newId, var newLevel])
                return;
            id = newId;
            level = newLevel;
        }

        /// <summary>
        /// Levels of the same skill sort in ascending order; anything else is left to the base
        /// class.
        /// </summary>
        public override int CompareTo(object? other) => other is EditorDataID skill && skill.id == id ? level - skill.level : base.CompareTo(other);
    }

    public IEditorDataID GetIDForEditor() => new EditorDataID { id = id, level = lv };

    /// <summary>
    /// Takes only this class's EditorDataID, as the cast throws for another kind. Id and level must
    /// fit in a short. A dictionary that holds the row keeps its old key.
    /// </summary>
    public void SetIDFromEditor(IEditorDataID value)
    {
        var skill = (EditorDataID)value;
        id = (short)skill.id;
        lv = (short)skill.level;
    }

    public Enum? GetTypeForEditor() => null;

    public void SetTypeFromEditor(Enum? type)
    {
    }
}
