/*
 * Keeps the conditions and the action as text, as the table has them, next to enum fields for use
 * at run time. LoaderAIEventGroup groups the rows by groupId and fills the enum fields in
 * ConnectCommon; before that, they are None. The indexes run in blocks: 10 for the first
 * condition, 20 for the second and 30 for the action.
 */
namespace VYRShareLib;

/// <summary>A scripted reaction of a monster: one or two conditions, and the action that follows.</summary>
[TableRecord]
public partial class AIEventGroup
{
    [Index(0)] public virtual int groupId { get; set; }
    [Index(1)] public virtual short coolTimeSec { get; set; }
    [Index(2)] public virtual short excuteCount { get; set; }
    /// <summary>
    /// Has to match a member of AIConditionType in spelling and case, such as MyStatus. An unknown
    /// name makes the linking throw.
    /// </summary>
    [Index(10)] public virtual string? conditionTypeStr { get; set; }
    [Index(11)] public virtual int conditionValue1 { get; set; }
    [Index(12)] public virtual int conditionValue2 { get; set; }
    [Index(13)] public virtual int conditionValue3 { get; set; }
    [Index(14)] public virtual int conditionValue4 { get; set; }
    /// <summary>
    /// Null or empty if there is only one condition, which leaves addConditionType at None.
    /// </summary>
    [Index(20)] public virtual string? addConditionTypeStr { get; set; }
    [Index(21)] public virtual int addConditionValue1 { get; set; }
    [Index(22)] public virtual int addConditionValue2 { get; set; }
    [Index(23)] public virtual int addConditionValue3 { get; set; }
    [Index(24)] public virtual int addConditionValue4 { get; set; }
    /// <summary>
    /// Read like the condition names, but as a member of AIExcutionType, such as UseSkill.
    /// </summary>
    [Index(30)] public virtual string? excutionTypeStr { get; set; }
    [Index(31)] public virtual int excutionValue1 { get; set; }
    [Index(32)] public virtual int excutionValue2 { get; set; }
    [Index(33)] public virtual int excutionValue3 { get; set; }
    [Index(34)] public virtual int excutionValue4 { get; set; }

    // Parsed from the names above when the tables are linked.
    [JsonIgnore] public AIConditionType conditionType;
    [JsonIgnore] public AIConditionType addConditionType;
    [JsonIgnore] public AIExcutionType excutionType;
}
