namespace VYRShareLib;

/// <summary>The pets offered to the character.</summary>
[Message(3611, 437, Releases = 3610)]
public partial class SC_PetRemixList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<PetRemix> petRemixList = [];
}
