using Engine;
using VYRShareLib;

namespace VYRClient;

// TODO(Pet)
public partial class ZonePetControl : Component
{
    public PetModelController? Model { get; set; }

    public void OnPetCreate(SceneObject model) { } // TODO(Pet)
}
