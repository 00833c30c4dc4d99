/*
 * Carries one table row as plain columns without logic; characterId refers to a row of BaseData
 * and morphStoneId to one of ItemData, so ids changed in those tables have to be changed here too.
 */
namespace VYRShareLib;

/// <summary>A level of a form into which a character can morph.</summary>
[TableRecord]
public partial class MorphData
{
    [Index(0)] public virtual short Id { get; set; }
    [Index(1)] public virtual short morphGroupId { get; set; }
    [Index(2)] public virtual short morphId { get; set; }
    [Index(3), RefersTo("BaseData.characterId")] public virtual int characterId { get; set; }
    [Index(4)] public virtual short morphLv { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int morphStoneId { get; set; }
    [Index(6)] public virtual int morphStoneCount { get; set; }
    [Index(7)] public virtual int morphSkillId { get; set; }
    [Index(8)] public virtual short morphAtkType { get; set; }
}
