/*
 * Requests to summon the pet with this id; SC_PetSummon answers.
 */
namespace VYRShareLib;

[Message(3600, 427)]
public partial class CS_PetSummon : ActorPacket<CS_PetSummon>
{
    [Wire(1)] public int petId;
}
