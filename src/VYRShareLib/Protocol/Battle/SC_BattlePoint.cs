namespace VYRShareLib;

/// <summary>The points of a battle, and the number of monsters left in a party dungeon.</summary>
[Message(5003, 142)]
public partial class SC_BattlePoint : IPacket
{
    [Wire(1)] public int stoneScore;
    [Wire(3)] public int killCount;
    [Wire(4)] public int deadCount;
    [Wire(5)] public int manorPoint;
    [Wire(6)] public int remainTargetCount;
}
