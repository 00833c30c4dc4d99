/*
 * A plain row without logic: a weekId with the image and the two text keys to show for it.
 */
namespace VYRShareLib;

/// <summary>Display of the weekly dungeon.</summary>
[TableRecord]
public class DailyDungeonTable
{
    [Index(0)] public virtual short weekId { get; set; }
    [Index(1)] public virtual string? dungeonBGimg { get; set; }
    [Index(2), TextKey] public virtual string? dungeonNameKey { get; set; }
    [Index(3), TextKey] public virtual string? dungeonDescriptionKey { get; set; }
}
