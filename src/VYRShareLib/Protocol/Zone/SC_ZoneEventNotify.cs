/*
 * Uses one flat set of members for each kind of event, so a reader has to look at notifyType
 * before it interprets the others.
 */
namespace VYRShareLib;

/// <summary>An event that is announced to everyone in the zone.</summary>
[Message(4053, 613)]
public partial class SC_ZoneEventNotify : IPacket
{
    [Wire(1)] public eZoneEventNotify notifyType;
    [Wire(2)] public int charId;
    [Wire(3)] public VYRVector position;
    [Wire(4)] public eCharacterState charState;
    [Wire(5)] public string? charName;
    [Wire(6)] public string? guildName;
    [Wire(7)] public int zId;
    [Wire(8)] public int areaId;
    [Wire(9)] public int score;
    /// <summary>
    /// A point in time, whereas remainTime is a plain number.
    /// </summary>
    [Wire(10)] public DateTime endTime;
    [Wire(11)] public int remainTime;
}
