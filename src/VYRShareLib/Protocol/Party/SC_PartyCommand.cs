namespace VYRShareLib;

/// <summary>Whether the leader's command was carried out.</summary>
[Message(8123, 423)]
public partial class SC_PartyCommand : IPacket
{
    [Wire(1)] public eCommonResult result;
}
