/*
 * Pairs an NPC's character id with the path of its portrait, which may be null.
 */
namespace VYRShareLib;

/// <summary>Portrait in an NPC's window.</summary>
[TableRecord]
public partial class NPCSpineInfo
{
    [Index(100), RefersTo("BaseData.characterId")] public virtual int charID { get; set; }
    [Index(101)] public virtual string? spinePath { get; set; }
}
