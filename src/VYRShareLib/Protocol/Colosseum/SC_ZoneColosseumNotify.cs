namespace VYRShareLib;

/// <summary>The state of the colosseum, with its wave and rewards.</summary>
[Message(4510, 607)]
public partial class SC_ZoneColosseumNotify : IPacket
{
    [Wire(1)] public eZoneState colosseumState;
    [Wire(2)] public eZoneColosseumSubState subState;
    [Wire(3)] public int waveCount;
    [Wire(4)] public int remainMonster;
    [Wire(6)] public double remainTimeSec;
    [Wire(7)] public List<ItemIdCountPair> rewardItemCountPairList = [];
    [Wire(8)] public double remainStartWait; // seconds until the start
}
