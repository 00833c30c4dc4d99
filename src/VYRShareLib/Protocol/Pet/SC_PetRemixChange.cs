namespace VYRShareLib;

/// <summary>The offer with its new pet.</summary>
[Message(3613, 439, Releases = 3612)]
public partial class SC_PetRemixChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public PetRemix petRemix = new();
}
