namespace VYRShareLib;

/// <summary>Requests the reward of an entry in the collection book.</summary>
[Message(7302, 187)]
public partial class CS_CollectionReward : ActorPacket<CS_CollectionReward>
{
    [Wire(1)] public int collectionId;
}
