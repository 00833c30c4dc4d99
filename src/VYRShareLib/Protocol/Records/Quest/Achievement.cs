namespace VYRShareLib;

/// <summary>One step of an achievement. It has its own progress, like a quest.</summary>
[WireRecord(0)]
public partial class Achievement : Quest
{
    [Wire(1)] public virtual int achievementId { get; set; }
    [Wire(2)] public virtual int defaultAchiId { get; set; } // the first step of the chain
}
