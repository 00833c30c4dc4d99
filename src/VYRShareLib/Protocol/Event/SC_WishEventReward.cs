namespace VYRShareLib;

/// <summary>The player's progress in a wish after its reward.</summary>
[Message(14039, 572, Releases = 14038)]
public partial class SC_WishEventReward : ActorPacket<SC_WishEventReward>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public WishEvent wishEvent = new();
}
