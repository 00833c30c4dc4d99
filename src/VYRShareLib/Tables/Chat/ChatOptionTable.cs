namespace VYRShareLib;

/// <summary>Places in which notices of one kind are shown.</summary>
[TableRecord]
public class ChatOptionTable
{
    [Index(0)] public virtual short id { get; set; } // the kind of notice + 1; the ids must have no gaps
    [Index(1)] public virtual string? ContentName { get; set; }
    [Index(2)] public virtual short Hud { get; set; } // 1 shows the notice in this place, also for Box and SpecialUI
    [Index(3)] public virtual short Box { get; set; }
    [Index(4)] public virtual short SpecialUI { get; set; }
}
