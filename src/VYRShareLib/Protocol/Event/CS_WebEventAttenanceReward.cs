namespace VYRShareLib;

/// <summary>Requests the reward for a number of attended days.</summary>
[Message(14006, 539)]
public partial class CS_WebEventAttenanceReward : ActorPacket<CS_WebEventAttenanceReward>
{
    [Wire(1)] public eEventType reqEventType;
    [Wire(2)] public int reqStep; // -1 for all steps
}
