namespace VYRShareLib;

/// <summary>Markers above NPCs of a type.</summary>
[TableRecord]
public partial class NPCIndicatorInfo
{
    [Index(100)] public virtual eNPCType npcType { get; set; }
    [Index(101)] public virtual int npcTypeValue { get; set; } // 0 applies to all values of the type that have no row
    [Index(102), RefersTo("EffectData.id")] public virtual int indicatorEffectID { get; set; }
    [Index(103), RefersTo("EffectData.id")] public virtual int talkableIndicatorEffectID { get; set; }
}
