namespace VYRClient;

/// <summary>A pet that stands as a character of its own.</summary>
public class cPet : cBaseController
{
    public override eCharType GetControlType() => eCharType.Pet;
}
