namespace VYRShareLib;

/// <summary>A quest that the guild completed.</summary>
[Message(3945, 267)]
public partial class SC_GuildQuestCompleted : IPacket
{
    [Wire(2)] public int questId;
}
