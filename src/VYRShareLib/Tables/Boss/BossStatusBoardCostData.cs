namespace VYRShareLib;

/// <summary>Cost of a teleport to a boss, which depends on the number of earlier teleports.</summary>
[TableRecord]
public class BossStatusBoardCostData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int costGroupid { get; set; }
    [Index(2)] public virtual int tryNumber { get; set; } // teleports made before
    [Index(3)] public virtual int costType { get; set; } // 0 free, 1 gold, 2 diamonds
    [Index(4)] public virtual int costValue { get; set; }
}
