/*
 * Carries the ids of both characters with a score and gold, and names no request to release.
 */
namespace VYRShareLib;

/// <summary>A character's victory over another character.</summary>
[Message(4049, 144)]
public partial class SC_PVPWin : IPacket
{
    [Wire(1)] public eNotifyWinType winType;
    [Wire(2)] public int attackerzId;
    [Wire(3)] public int targetzId;
    [Wire(4)] public int score;
    [Wire(5)] public int gold;
}
