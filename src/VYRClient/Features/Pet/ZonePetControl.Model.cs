/*
 * Holds a settable reference to the pet's model, null until one is set.
 */
using Engine;

namespace VYRClient;

public partial class ZonePetControl : Component
{
    public PetModelController? Model { get; set; }

    public void OnPetCreate(SceneObject model) { } // TODO(Pet)
}
