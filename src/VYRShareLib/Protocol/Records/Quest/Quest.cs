namespace VYRShareLib;

/// <summary>A character's progress in one quest.</summary>
[WireRecord(3)]
[WireDerived(1000, typeof(Achievement))]
public partial class Quest
{
    [Wire(1)] public virtual int questId { get; set; }
    [Wire(2)] public virtual long progressCount { get; set; }
    [Wire(3)] public virtual byte isCompleted { get; set; } // 0 open, 1 while listeners are notified, 2 completed
    [Wire(4)] public virtual sbyte state { get; set; } // 0 running, 1 rewarded, -1 a zone quest that does not run
    public virtual bool isFailed { get; set; }
}
