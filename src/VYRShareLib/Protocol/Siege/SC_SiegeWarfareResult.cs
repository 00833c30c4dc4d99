/*
 * Reports how a castle's siege ended: the guild with the crown, and the results by character.
 */
namespace VYRShareLib;

[Message(11077, 499)]
public partial class SC_SiegeWarfareResult : IPacket
{
    [Wire(1)] public int castleId;
    [Wire(2)] public long crownOwnerGuildId;
    [Wire(3)] public List<SiegeWarfareBattleResult> resultList = [];
}
