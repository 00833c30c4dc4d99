namespace VYRShareLib;

/// <summary>Requests to turn a costume into another one, which uses up a second costume.</summary>
[Message(3132, 336, Locks = true)]
public partial class CS_CostumeMix : ActorPacket<CS_CostumeMix>
{
    [Wire(1)] public int mixItem_mId;
    [Wire(2)] public int materialItem_mId;
}
