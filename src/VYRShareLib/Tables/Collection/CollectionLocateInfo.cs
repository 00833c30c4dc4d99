/*
 * Names the place where a collection's monster is found; rows sharing a locationID form one group,
 * which a collection names by locationInfoID.
 */
namespace VYRShareLib;

/// <summary>Location of a monster in a collection.</summary>
[TableRecord]
public partial class CollectionLocateInfo
{
    [Index(0)] public virtual int locationID { get; set; }
    [Index(1), TextKey] public virtual string? CollectionMonsterName { get; set; }
    [Index(2), TextKey] public virtual string? CollectionMonsterLocation { get; set; }
    [Index(3)] public virtual int sortingOrder { get; set; }
}
