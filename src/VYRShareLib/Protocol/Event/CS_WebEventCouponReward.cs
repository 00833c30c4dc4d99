namespace VYRShareLib;

/// <summary>Requests to exchange items for an event's rewards.</summary>
[Message(14014, 547)]
public partial class CS_WebEventCouponReward : ActorPacket<CS_WebEventCouponReward>
{
    [Wire(1)] public eEventType eventType;
    [Wire(2)] public int reqStep; // -1 for all steps
}
