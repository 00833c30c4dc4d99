namespace VYRClient;

/// <summary>Controls a pet that is a character of its own.</summary>
public class cPet : cBaseController
{
    public override eCharType GetControlType() => eCharType.Pet;
}
