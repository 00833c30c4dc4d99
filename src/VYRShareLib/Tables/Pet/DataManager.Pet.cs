/*
 * Adds pet lookups to DataManager that pass straight to loaderPet, including its null for unknown
 * keys.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public PetData? GetPetData(int petId) => loaderPet.GetPetData(petId);
    public PetMixData? GetPetMixData(int rank) => loaderPet.GetPetMixData(rank);
    public List<PetData>? GetPetRankData(eItemGrade rank) => loaderPet.GetPetRankData(rank);
}
