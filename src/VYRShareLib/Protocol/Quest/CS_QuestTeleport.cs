namespace VYRShareLib;

/// <summary>Requests a teleport to the target of a quest.</summary>
[Message(4057, 454)]
public partial class CS_QuestTeleport : ActorPacket<CS_QuestTeleport>
{
    [Wire(1)] public int questId;
    [Wire(2)] public bool isCheat;
}
