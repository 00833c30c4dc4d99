/*
 * Sends the raid's outcome with one record per character, and names no request to release.
 */
namespace VYRShareLib;

[Message(4700, 574)]
public partial class SC_WorldBossRaidResult : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public bool isClear;
    [Wire(3)] public List<WorldBossRaidResult>? resultList; // null without participants
}
