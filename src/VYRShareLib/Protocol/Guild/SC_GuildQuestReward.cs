namespace VYRShareLib;

/// <summary>The guild quest whose reward the player received.</summary>
[Message(3943, 266)]
public partial class SC_GuildQuestReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int questId;
}
