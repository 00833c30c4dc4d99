namespace VYRShareLib;

/// <summary>Requests to summon a pet.</summary>
[Message(3600, 427)]
public partial class CS_PetSummon : ActorPacket<CS_PetSummon>
{
    [Wire(1)] public int petId;
}
