namespace VYRShareLib;

/// <summary>Requests to grow a shard, which uses up items. No client sends it.</summary>
[Message(3500, 459)]
public partial class CS_Shard_Grow : IPacket
{
    [Wire(1)] public int targetShard_mId;
    [Wire(2)] public List<int> materialList = [];
}
