namespace VYRShareLib;

/// <summary>The shard with its new level.</summary>
[Message(3505, 464)]
public partial class SC_Shard_LevelUp : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int targetShard_mId;
    [Wire(3)] public int materialShard_mId;
    [Wire(4)] public Item levelUpShardItem = new();
}
