namespace VYRShareLib;

/// <summary>Requests how often the player exchanged items in an event.</summary>
[Message(14012, 545)]
public partial class CS_WebEventCouponList : ActorPacket<CS_WebEventCouponList>
{
    [Wire(1)] public eEventType eventType;
}
