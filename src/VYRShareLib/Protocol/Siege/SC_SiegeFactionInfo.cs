namespace VYRShareLib;

/// <summary>The friends and foes of the player's guild in the siege.</summary>
[Message(11059, 481)]
public partial class SC_SiegeFactionInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
    [Wire(3)] public FactionInfo factionInfo = new();
}
