/*
 * Requests a trade, and sets Locks, which SC_ItemTrade_Req releases by this message's id, 3030.
 */
namespace VYRShareLib;

[Message(3030, 315, Locks = true)]
public partial class CS_ItemTrade_Req : ActorPacket<CS_ItemTrade_Req>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
}
