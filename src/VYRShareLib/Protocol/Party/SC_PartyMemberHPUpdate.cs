namespace VYRShareLib;

/// <summary>HP and positions of party members.</summary>
[Message(8127, 420)]
public partial class SC_PartyMemberHPUpdate : IPacket
{
    [Wire(1)] public List<CharHPPosition> updatedCharacter = [];
}
