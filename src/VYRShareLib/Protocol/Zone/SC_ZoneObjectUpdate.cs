namespace VYRShareLib;

/// <summary>The new state of an object in the zone.</summary>
[Message(4033, 599)]
public partial class SC_ZoneObjectUpdate : IPacket
{
    [Wire(1)] public int zId;
    [Wire(3)] public eObjectActionType actionType;
    [Wire(4)] public float tick;
    [Wire(5)] public byte allianceId;
    [Wire(6)] public byte disableBattleCount;
}
