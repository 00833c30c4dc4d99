namespace VYRShareLib;

/// <summary>Requests another random pet in place of an offered one.</summary>
[Message(3612, 438, Locks = true)]
public partial class CS_PetRemixChange : ActorPacket<CS_PetRemixChange>
{
    [Wire(1)] public int remixId;
}
