namespace VYRShareLib;

/// <summary>The outcome of the leader's change to the party.</summary>
[Message(8123, 423)]
public partial class SC_PartyCommand : IPacket
{
    [Wire(1)] public eCommonResult result;
}
