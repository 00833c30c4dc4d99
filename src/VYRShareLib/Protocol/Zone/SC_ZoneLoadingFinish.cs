namespace VYRShareLib;

/// <summary>Whether client and server have the same navmesh.</summary>
[Message(4003, 582, Releases = 4002)]
public partial class SC_ZoneLoadingFinish : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long value; // version of the server's navmesh if the client has another one
}
