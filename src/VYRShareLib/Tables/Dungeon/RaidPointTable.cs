namespace VYRShareLib;

/// <summary>How many raid points a monster of a grade is worth.</summary>
[TableRecord]
public class RaidPointTable
{
    [Index(0)] public virtual short mobGrade { get; set; }
    [Index(1)] public virtual int Point { get; set; }
}
