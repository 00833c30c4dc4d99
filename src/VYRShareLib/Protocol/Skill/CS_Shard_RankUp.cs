namespace VYRShareLib;

/// <summary>Requests to raise a shard's rank with a stone. No client sends it.</summary>
[Message(3502, 461)]
public partial class CS_Shard_RankUp : IPacket
{
    [Wire(1)] public int targetShard_mId;
    [Wire(2)] public int rankUpStone_mId;
}
