namespace VYRShareLib;

/// <summary>The portrait that an NPC's window shows.</summary>
[TableRecord]
public partial class NPCSpineInfo
{
    [Index(100), RefersTo("BaseData.characterId")] public virtual int charID { get; set; }
    [Index(101)] public virtual string? spinePath { get; set; }
}
