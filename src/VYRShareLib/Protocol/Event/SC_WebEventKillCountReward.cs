namespace VYRShareLib;

/// <summary>The rewards taken for killed monsters.</summary>
[Message(14011, 544)]
public partial class SC_WebEventKillCountReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
}
