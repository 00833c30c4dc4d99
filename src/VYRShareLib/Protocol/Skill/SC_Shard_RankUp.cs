namespace VYRShareLib;

/// <summary>The shard with its new rank.</summary>
[Message(3503, 462)]
public partial class SC_Shard_RankUp : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int targetShard_mId;
    [Wire(3)] public int rankUpStone_mId;
    [Wire(4)] public Item rankUpShardItem = new();
}
