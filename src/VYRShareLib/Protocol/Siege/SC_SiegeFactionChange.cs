namespace VYRShareLib;

/// <summary>The changed friends and foes in the siege.</summary>
[Message(11061, 483)]
public partial class SC_SiegeFactionChange : ActorPacket<SC_SiegeFactionChange>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
    [Wire(3)] public Dictionary<long, bool> lstOurFaction = []; // by guild id, true for friends
}
