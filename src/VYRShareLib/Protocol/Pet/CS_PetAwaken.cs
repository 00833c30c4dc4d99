namespace VYRShareLib;

/// <summary>Requests an attempt to awaken a pet.</summary>
[Message(3604, 431)]
public partial class CS_PetAwaken : ActorPacket<CS_PetAwaken>
{
    [Wire(1)] public int petId;
}
