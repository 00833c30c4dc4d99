namespace VYRShareLib;

/// <summary>A page of the parties that look for members.</summary>
[Message(8103, 405)]
public partial class SC_PartyList : IPacket
{
    [Wire(1)] public List<PartyDisplayPublic> partyList = [];
    [Wire(2)] public PartyDisplayPublic myParty = new();
    [Wire(3)] public short totalPage;
    [Wire(4)] public int totalRow;
}
