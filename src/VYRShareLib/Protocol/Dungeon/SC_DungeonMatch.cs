/*
 * Answers CS_DungeonMatch with a result and the zone, but no raidId.
 */
namespace VYRShareLib;

/// <summary>Whether matchmaking began.</summary>
[Message(8201, 191)]
public partial class SC_DungeonMatch : IPacket
{
    [Wire(1)] public eCommonResult commonResult;
    [Wire(2)] public int zoneId;
}
