namespace VYRShareLib;

/// <summary>A server event that starts, runs or ends.</summary>
[WireRecord(38)]
public partial class ZoneEventInfo
{
    [Wire(1)] public int Id;
    [Wire(2)] public bool isStart;
    [Wire(3)] public DateTime startTime;
    [Wire(4)] public DateTime endTime;
    [Wire(5)] public eEventType eventType;
    [Wire(6)] public eBattleFieldType battleType;
    [Wire(7)] public eBattleNotify battleNotify;
    [Wire(8)] public int trigerCount;
    [Wire(9)] public bool isCheat; // started by a game master
}
