namespace VYRShareLib;

/// <summary>The shard after an attempt to enchant it, which may have failed.</summary>
[Message(3507, 466)]
public partial class SC_Shard_Enchant : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int targetShard_mId;
    [Wire(3)] public int scrollItem_mId;
    [Wire(4)] public Item enchantShardItem = new(); // its itemId is 0 if the shard broke
}
