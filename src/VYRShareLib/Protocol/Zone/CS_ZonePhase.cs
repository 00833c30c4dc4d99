namespace VYRShareLib;

/// <summary>Requests another phase of a dungeon. No client sends it.</summary>
[Message(4046, 605)]
public partial class CS_ZonePhase : ActorPacket<CS_ZonePhase>
{
    [Wire(1)] public eZoneState phase = eZoneState.FloorRestart;
}
