namespace VYRShareLib;

/// <summary>The phase of a dungeon, with its floor and remaining time.</summary>
[Message(4047, 606)]
public partial class SC_ZonePhase : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eZoneState phase;
    [Wire(3)] public int timeAttack;
    [Wire(4)] public int floor;
    [Wire(5)] public int addTime;
    [Wire(6)] public int stage;
    [Wire(7)] public double remainSec;
    [Wire(8)] public DateTime endDate;
}
