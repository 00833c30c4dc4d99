namespace VYRShareLib;

/// <summary>Requests the pets offered to the character.</summary>
[Message(3610, 436, Locks = true)]
public partial class CS_PetRemixList : ActorPacket<CS_PetRemixList>;
