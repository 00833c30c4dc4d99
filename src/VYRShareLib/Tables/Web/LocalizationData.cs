/*
 * Holds one key's web text in three languages; LoaderWebLocal fills it from CSV fields.
 */
namespace VYRShareLib;

/// <summary>A text for web pages.</summary>
[TableRecord]
public class LocalizationData
{
    [Index(0)] public virtual string? korean { get; set; }
    [Index(1)] public virtual string? chinese { get; set; }
    [Index(2)] public virtual string? english { get; set; }
}
