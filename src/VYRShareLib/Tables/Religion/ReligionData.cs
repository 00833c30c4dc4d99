/*
 * Holds the names, description, icon and card of one religion. Blessings and zones refer to it by
 * religionId, its key in LoaderReligion.
 */
namespace VYRShareLib;

[TableRecord]
public partial class ReligionData
{
    [Index(0)] public virtual int religionId { get; set; }
    [Index(1), TextKey] public virtual string? religionName { get; set; }
    [Index(2), TextKey] public virtual string? religionEName { get; set; }
    [Index(3), TextKey] public virtual string? religionDescription { get; set; }
    [Index(4)] public virtual string? religionIcon { get; set; }
    [Index(5)] public virtual string? religionCard { get; set; }
}
