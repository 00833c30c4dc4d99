namespace VYRShareLib;

/// <summary>Whether the character moves to the other server group.</summary>
[Message(13303, 397, Releases = 13302)]
public partial class SC_MigrationRequest : IPacket
{
    [Wire(1)] public eCommonResult result;
}
