/*
 * Returns the grown shard as an Item, beside the target id and material list that CS_Shard_Grow
 * also has.
 */
namespace VYRShareLib;

/// <summary>The shard after its growth.</summary>
[Message(3501, 460)]
public partial class SC_Shard_Grow : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int targetShard_mId;
    [Wire(3)] public Item targetShardItem = new();
    [Wire(4)] public List<int> materialList = [];
}
