/*
 * Answers message 13350, which it releases, with a result code and the board's entries.
 */
namespace VYRShareLib;

[Message(13351, 166, Releases = 13350)]
public partial class SC_BossStatusBoardInfo : ActorPacket<SC_BossStatusBoardInfo>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<BossStatusBoard> list = [];
}
