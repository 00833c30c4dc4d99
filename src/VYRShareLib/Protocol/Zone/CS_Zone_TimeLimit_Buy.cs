namespace VYRShareLib;

/// <summary>Requests to buy more time in a group of zones.</summary>
[Message(4108, 628, Locks = true)]
public partial class CS_Zone_TimeLimit_Buy : ActorPacket<CS_Zone_TimeLimit_Buy>
{
    [Wire(1)] public int timeGroupId;
}
