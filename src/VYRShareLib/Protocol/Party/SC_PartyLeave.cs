namespace VYRShareLib;

/// <summary>The member that left the party.</summary>
[Message(8119, 417)]
public partial class SC_PartyLeave : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? leaverName;
}
