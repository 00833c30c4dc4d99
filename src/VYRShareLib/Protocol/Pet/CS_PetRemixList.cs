namespace VYRShareLib;

/// <summary>Asks for the offers to mix once more.</summary>
[Message(3610, 436, Locks = true)]
public partial class CS_PetRemixList : ActorPacket<CS_PetRemixList>;
