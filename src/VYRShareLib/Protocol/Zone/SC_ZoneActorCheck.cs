namespace VYRShareLib;

/// <summary>Where the server has the character. A zone of 0 means nowhere.</summary>
[Message(4121, 643)]
public partial class SC_ZoneActorCheck : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int zoneId;
    [Wire(3)] public bool isDead;
}
