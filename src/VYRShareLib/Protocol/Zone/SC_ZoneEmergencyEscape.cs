namespace VYRShareLib;

/// <summary>Whether the character was freed.</summary>
[Message(4069, 616)]
public partial class SC_ZoneEmergencyEscape : IPacket
{
    [Wire(1)] public eCommonResult result;
    public long resetTime; // not encoded
}
