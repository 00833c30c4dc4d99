namespace VYRShareLib;

/// <summary>Requests to raise a shard's level, which uses up another shard. No client sends it.</summary>
[Message(3504, 463)]
public partial class CS_Shard_LevelUp : IPacket
{
    [Wire(1)] public int targetShard_mId;
    [Wire(2)] public int materialShard_mId;
}
