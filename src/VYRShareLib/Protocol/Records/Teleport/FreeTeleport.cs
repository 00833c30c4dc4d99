namespace VYRShareLib;

/// <summary>A location that the player saved to teleport to.</summary>
[WireRecord(41)]
public partial class FreeTeleport
{
    [Wire(1)] public virtual byte slotId { get; set; } // from 1
    [Wire(2)] public virtual string? teleportName { get; set; }
    [Wire(3)] public virtual int zoneId { get; set; }
    [Wire(4)] public virtual float positionX { get; set; }
    [Wire(5)] public virtual float positionZ { get; set; }
    [Wire(6)] public virtual byte bookmark { get; set; } // 1 pins it to the top of the list
}
