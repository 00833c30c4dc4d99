namespace VYRShareLib;

/// <summary>Takes an attendance reward.</summary>
[Message(14006, 539)]
public partial class CS_WebEventAttenanceReward : ActorPacket<CS_WebEventAttenanceReward>
{
    [Wire(1)] public eEventType reqEventType;
    [Wire(2)] public int reqStep;
}
