namespace VYRShareLib;

/// <summary>Mixes an offer's pet once more.</summary>
[Message(3612, 438, Locks = true)]
public partial class CS_PetRemixChange : ActorPacket<CS_PetRemixChange>
{
    [Wire(1)] public int remixId;
}
