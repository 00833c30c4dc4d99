/*
 * Holds the progress and state of one collection entry, with the dates of its registration and
 * completion.
 */
namespace VYRShareLib;

/// <summary>An entry of the collection book.</summary>
[WireRecord(33)]
public partial class Collection
{
    [Wire(1)] public virtual int collectionId { get; set; }
    [Wire(2)] public virtual int progressValue { get; set; }
    /// <summary>
    /// Stored separately from progressValue: setting one does not update the other.
    /// </summary>
    [Wire(3)] public virtual eCollectionState state { get; set; }
    [Wire(4)] public virtual DateTime regDate { get; set; }
    [Wire(5)] public virtual DateTime completeDate { get; set; }
}
