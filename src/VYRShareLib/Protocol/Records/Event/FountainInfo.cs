namespace VYRShareLib;

/// <summary>Content and grade of a fountain, and the buff that it last gave.</summary>
[WireRecord(39)]
public partial class FountainInfo
{
    [Wire(1)] public virtual long accumulateCurrency { get; set; }
    [Wire(2)] public virtual int grade { get; set; }
    [Wire(3)] public virtual DateTime gradeChangedDate { get; set; }
    [Wire(4)] public virtual int worldBuffEventId { get; set; }
    [Wire(5)] public virtual DateTime worldBuffEndTime { get; set; }
}
