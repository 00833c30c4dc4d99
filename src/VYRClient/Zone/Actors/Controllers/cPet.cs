namespace VYRClient;

/// <summary>Loads the model of a pet. Not used, because <see cref="ZonePetControl"/> controls the pets.</summary>
public class cPet : cBaseController
{
    public override eCharType GetControlType() => eCharType.Pet;
}
