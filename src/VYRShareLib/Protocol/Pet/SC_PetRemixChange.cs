namespace VYRShareLib;

/// <summary>The offered pet after it was exchanged.</summary>
[Message(3613, 439, Releases = 3612)]
public partial class SC_PetRemixChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public PetRemix petRemix = new();
}
