/*
 * Bundles a battle's phase, times, place and guilds into one message that names no request to
 * release.
 */
namespace VYRShareLib;

/// <summary>The next phase of a battle for a manor or a castle.</summary>
[Message(4051, 146)]
public partial class SC_ZoneBattleNotify : IPacket
{
    [Wire(1)] public eBattleNotify notify;
    [Wire(2)] public eBattleFieldType type;
    [Wire(3)] public double remainTime; // milliseconds
    [Wire(4)] public DateTime startTime;
    [Wire(5)] public DateTime endTime;
    [Wire(6)] public int zoneId;
    [Wire(7)] public int marnorId;
    [Wire(8)] public Manor manorInfo = new();
    [Wire(9)] public List<ManorScrambleGuild> manorScrambleGuild = [];
    /// <summary>
    /// May be null, as may winGuildName, whereas manorInfo and both lists start out as empty
    /// objects.
    /// </summary>
    [Wire(10)] public string? myGuildName;
    [Wire(11)] public string? winGuildName;
    [Wire(12)] public int winAllianceId;
    [Wire(13)] public List<int> matchAlliance = [];
    [Wire(14)] public bool isEnable;
    [Wire(15)] public int battleId;
    [Wire(16)] public int castleId;
}
