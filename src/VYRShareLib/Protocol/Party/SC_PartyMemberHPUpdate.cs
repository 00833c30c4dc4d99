namespace VYRShareLib;

/// <summary>How the members are and where.</summary>
[Message(8127, 420)]
public partial class SC_PartyMemberHPUpdate : IPacket
{
    [Wire(1)] public List<CharHPPosition> updatedCharacter = [];
}
