namespace VYRShareLib;

/// <summary>The offers to mix once more.</summary>
[Message(3611, 437, Releases = 3610)]
public partial class SC_PetRemixList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<PetRemix> petRemixList = [];
}
