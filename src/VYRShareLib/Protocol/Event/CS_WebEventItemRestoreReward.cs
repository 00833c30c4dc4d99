namespace VYRShareLib;

/// <summary>Requests to restore a broken item.</summary>
[Message(14032, 565, Locks = true)]
public partial class CS_WebEventItemRestoreReward : ActorPacket<CS_WebEventItemRestoreReward>
{
    [Wire(1)] public int mId;
}
