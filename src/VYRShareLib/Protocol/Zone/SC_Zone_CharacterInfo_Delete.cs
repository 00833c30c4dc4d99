namespace VYRShareLib;

/// <summary>Not used: see <see cref="SC_SectionEvent"/>.</summary>
[Message(4071, 622)]
public partial class SC_Zone_CharacterInfo_Delete : IPacket
{
    [Wire(1)] public List<int> delCharList = [];
}
