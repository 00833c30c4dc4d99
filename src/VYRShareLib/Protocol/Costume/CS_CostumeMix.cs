namespace VYRShareLib;

/// <summary>Makes one costume of two.</summary>
[Message(3132, 336, Locks = true)]
public partial class CS_CostumeMix : ActorPacket<CS_CostumeMix>
{
    [Wire(1)] public int mixItem_mId;
    [Wire(2)] public int materialItem_mId;
}
