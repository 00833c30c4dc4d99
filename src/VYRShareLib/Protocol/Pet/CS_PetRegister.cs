namespace VYRShareLib;

/// <summary>Requests to register the pet that summon stones call, 0 for none.</summary>
[Message(3602, 429)]
public partial class CS_PetRegister : ActorPacket<CS_PetRegister>
{
    [Wire(1)] public int petId;
}
