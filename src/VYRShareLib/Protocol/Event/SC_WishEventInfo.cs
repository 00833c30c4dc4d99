namespace VYRShareLib;

/// <summary>The player's progress in the wishes.</summary>
[Message(14035, 568, Releases = 14034)]
public partial class SC_WishEventInfo : ActorPacket<SC_WishEventInfo>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<WishEvent> list = [];
}
