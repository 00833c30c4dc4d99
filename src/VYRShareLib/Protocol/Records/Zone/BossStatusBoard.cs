namespace VYRShareLib;

/// <summary>A boss of the board, with its zone and whether it is alive.</summary>
[WireRecord(21)]
public partial class BossStatusBoard
{
    [Wire(1)] public virtual int id { get; set; }
    [Wire(2)] public virtual int bossType { get; set; }
    [Wire(3)] public virtual int bossId { get; set; }
    [Wire(4)] public virtual int zoneId { get; set; }
    [Wire(5)] public virtual int costGroup { get; set; }
    [Wire(6)] public virtual bool isAlive { get; set; }
    [Wire(7)] public virtual int tryNumber { get; set; } // teleports made so far; each costs more than the one before
}
