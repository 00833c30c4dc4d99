/*
 * Carries one manor battle event with its times, zone and guilds; it names no id to release, so
 * its arrival unlocks no request.
 */
namespace VYRShareLib;

/// <summary>An event of the guild's battle for a manor.</summary>
[Message(3923, 261)]
public partial class SC_Guild_ManorScramble_Notify : IPacket
{
    [Wire(1)] public eCommonResult commonResult;
    [Wire(2)] public eManorNotifyType notifyType;
    [Wire(3)] public int manorEntryId;
    [Wire(4)] public int remainTime;
    [Wire(5)] public DateTime startTime;
    [Wire(6)] public DateTime endTime;
    [Wire(7)] public int zoneId;
    /// <summary>
    /// Starts as an empty list, not null; its wire number follows 7 directly, as 8 and 9 are not
    /// used here.
    /// </summary>
    [Wire(10)] public List<ManorScrambleGuild> manorScrambleInfo = [];
}
