namespace VYRShareLib;

/// <summary>Requests a special movement, such as an elevator ride.</summary>
[Message(4100, 624)]
public partial class CS_Zone_Move : ActorPacket<CS_Zone_Move>
{
    [Wire(1)] public eZoneMoveType moveType;
    [Wire(2)] public int typeValue; // its meaning depends on moveType
}
