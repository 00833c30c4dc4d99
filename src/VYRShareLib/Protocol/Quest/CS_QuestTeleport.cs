namespace VYRShareLib;

/// <summary>Teleports to where a quest goes on.</summary>
[Message(4057, 454)]
public partial class CS_QuestTeleport : ActorPacket<CS_QuestTeleport>
{
    [Wire(1)] public int questId;
    [Wire(2)] public bool isCheat;
}
