namespace VYRShareLib;

/// <summary>Positions in a castle.</summary>
[TableRecord]
public partial class SiegeLocationTable
{
    [Index(0), RefersTo("SiegeWarfareTable.Id")] public virtual int Id { get; set; } // the castle
    [Index(1)] public virtual float doorPosX { get; set; }
    [Index(2)] public virtual float doorPosY { get; set; }
    [Index(3)] public virtual float doorPosZ { get; set; }
    [Index(4)] public virtual float towerPosX { get; set; } // position of the crown
    [Index(5)] public virtual float towerPosZ { get; set; }
    [Index(6)] public virtual float ownerNpcPosX { get; set; } // position of the NPC who keeps the castle for a guild
    [Index(7)] public virtual float ownerNpcPosZ { get; set; }
}
