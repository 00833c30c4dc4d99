namespace VYRShareLib;

/// <summary>The characters that the client has removed.</summary>
[Message(4071, 622)]
public partial class SC_Zone_CharacterInfo_Delete : IPacket
{
    [Wire(1)] public List<int> delCharList = [];
}
