namespace VYRShareLib;

/// <summary>The channel that serves the zone.</summary>
[Message(1107, 178, Releases = 1106)]
public partial class SC_ZoneInfoRequest : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? sessionKey; // the client only compares its channel with the current one
}
