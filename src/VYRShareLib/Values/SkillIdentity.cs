/*
 * Serves both messages, through the Wire numbers, and table rows, through Index; the properties
 * are virtual so that the file reader can override them.
 */
namespace VYRShareLib;

/// <summary>A skill at a level.</summary>
[WireRecord(91)]
[TableRecord]
public partial class SkillIdentity
{
    [Wire(1), Index(1)] public virtual int skillId { get; set; }
    [Wire(2), Index(2)] public virtual short skillLevel { get; set; }

    /// <summary>
    /// The same skill at another level does not match. The argument must not be null.
    /// </summary>
    public virtual bool IsSame(SkillIdentity a) => a.skillId == skillId && a.skillLevel == skillLevel;
}
