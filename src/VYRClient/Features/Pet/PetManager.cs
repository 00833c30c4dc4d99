using VYRShareLib;

namespace VYRClient;

/// <summary>The player's pets.</summary>
public partial class PetManager : iContents
{
    public static PetManager Instance => ContentsManager.Get<PetManager>(eContentsType.Pet)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void ResetPetList(List<Pet> pets) => Pets = pets;

    public List<Pet> Pets { get; private set; } = [];
    public Stat GetCurrentAwakenStatus() => new(); // TODO(Pet)
}
