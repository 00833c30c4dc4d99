namespace VYRShareLib;

/// <summary>Asks for another phase of a dungeon.</summary>
[Message(4046, 605)]
public partial class CS_ZonePhase : ActorPacket<CS_ZonePhase>
{
    [Wire(1)] public eZoneState phase = eZoneState.FloorRestart;
}
