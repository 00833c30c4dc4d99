namespace VYRShareLib;

/// <summary>Raid points for killing a monster of a grade.</summary>
[TableRecord]
public class RaidPointTable
{
    [Index(0)] public virtual short mobGrade { get; set; }
    [Index(1)] public virtual int Point { get; set; }
}
