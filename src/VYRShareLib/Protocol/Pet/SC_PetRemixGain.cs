namespace VYRShareLib;

/// <summary>The offered pet that the character now owns.</summary>
[Message(3615, 441, Releases = 3614)]
public partial class SC_PetRemixGain : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int remixId;
    [Wire(3)] public Pet pet = new();
}
