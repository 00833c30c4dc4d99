namespace VYRShareLib;

/// <summary>Requests to enchant a shard with a scroll.</summary>
[Message(3506, 465)]
public partial class CS_Shard_Enchant : ActorPacket<CS_Shard_Enchant>
{
    [Wire(1)] public int targetShard_mId;
    [Wire(2)] public int scrollItem_mId;
}
