namespace VYRShareLib;

/// <summary>Asks how often items were exchanged in an event.</summary>
[Message(14012, 545)]
public partial class CS_WebEventCouponList : ActorPacket<CS_WebEventCouponList>
{
    [Wire(1)] public eEventType eventType;
}
