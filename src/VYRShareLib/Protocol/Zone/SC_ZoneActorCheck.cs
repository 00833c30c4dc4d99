namespace VYRShareLib;

/// <summary>The zone in which the server has the character, 0 for none.</summary>
[Message(4121, 643)]
public partial class SC_ZoneActorCheck : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int zoneId;
    [Wire(3)] public bool isDead;
}
