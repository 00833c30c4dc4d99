using Engine;
using VYRShareLib;

namespace VYRClient;

// TODO(Pet)
public partial class ZonePetControl : Component
{
    public PetModelController? Model { get; set; }

    public void OnPetCreate(SceneObject model) { } // TODO(Pet)
    public static void CreatePet(ZoneCharacterControl owner, int petId, byte priority, float distanceSqr) { } // TODO(Pet)
    public void RemovePet() { } // TODO(Pet)
}
