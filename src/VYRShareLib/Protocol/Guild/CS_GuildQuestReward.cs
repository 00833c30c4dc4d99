namespace VYRShareLib;

/// <summary>Requests the player's reward for a guild quest.</summary>
[Message(3942, 265)]
public partial class CS_GuildQuestReward : ActorPacket<CS_GuildQuestReward>
{
    [Wire(1)] public int questId;
}
