namespace VYRShareLib;

/// <summary>Requests a quest from an NPC's board.</summary>
[Message(7002, 446)]
public partial class CS_QuestAdd : ActorEventPacket<CS_QuestAdd>
{
    [Wire(1)] public int questId;
    [Wire(2)] public int characterzId;
}
