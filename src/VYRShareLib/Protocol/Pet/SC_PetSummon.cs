/*
 * Answers CS_PetSummon with the result alone, without the pet's id.
 */
namespace VYRShareLib;

[Message(3601, 428)]
public partial class SC_PetSummon : IPacket
{
    [Wire(1)] public eCommonResult result;
}
