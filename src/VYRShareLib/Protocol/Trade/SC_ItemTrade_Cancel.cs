/*
 * Answers CS_ItemTrade_Cancel with a result code only, without naming either player.
 */
namespace VYRShareLib;

[Message(3043, 328, Releases = 3042)]
public partial class SC_ItemTrade_Cancel : IPacket
{
    [Wire(1)] public eCommonResult result;
}
