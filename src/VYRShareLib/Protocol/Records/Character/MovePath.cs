namespace VYRShareLib;

/// <summary>A character's movement.</summary>
[WireRecord(27)]
public partial class MovePath
{
    [Wire(1)] public int zId;
    [Wire(3)] public VYRVector dest; // where the character is or goes, and the direction it faces
    [Wire(4)] public eMoveType moveType;
    [Wire(8)] public float processingTime; // seconds flown so far
    [Wire(9)] public VYRVector flightRndPos; // random offset that keeps characters on one route apart
    [Wire(11)] public int flightId; // the route, 0 on the ground

    public void Clear()
    {
        flightId = 0;
        zId = 0;
        processingTime = 0;
        moveType = eMoveType.None;
        dest.Clear();
        flightRndPos.Clear();
    }

    public bool IsFlight() => flightId != 0;

    public bool IsJump() => moveType == eMoveType.Jump;

    public bool IsStop() => moveType == eMoveType.Stop;

    public override string ToString() => $"movepath {zId} {moveType} {dest}";
}
