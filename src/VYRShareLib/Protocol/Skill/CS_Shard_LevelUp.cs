namespace VYRShareLib;

/// <summary>Raises a shard's level with another shard.</summary>
[Message(3504, 463)]
public partial class CS_Shard_LevelUp : IPacket
{
    [Wire(1)] public int targetShard_mId;
    [Wire(2)] public int materialShard_mId;
}
