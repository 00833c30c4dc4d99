namespace VYRShareLib;

/// <summary>The rewarded entry of the collection book.</summary>
[Message(7303, 188)]
public partial class SC_CollectionReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int collectionId;
    [Wire(3)] public Collection? collection;
}
