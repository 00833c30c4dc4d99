/*
 * Reports the result with which a trade ends, without repeating its items or cash.
 */
namespace VYRShareLib;

[Message(3045, 329, Releases = 3045)]
public partial class SC_ItemTrade_Complete : IPacket
{
    [Wire(1)] public eCommonResult result;
}
