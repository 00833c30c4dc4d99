namespace VYRShareLib;

/// <summary>Values that all rows of the character table have.</summary>
[TableRecord]
public partial class BaseData
{
    [Index(0)] public virtual int characterId { get; set; }
    [Index(1)] public virtual eCreatureType creatureType { get; set; }
    [Index(2)] public virtual int species { get; set; } // group of monsters that a quest can ask to kill
    [Index(3)] public virtual eCharacterClassType characterClass { get; set; }
    [Index(4), TextKey] public virtual string? name { get; set; }
    [Index(5), RefersTo("ModelDataBase.modelId")] public virtual int modelId { get; set; }
}
