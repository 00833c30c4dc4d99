using System.Collections;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    [Step("pet")]
    public void GivePet(int petId, int count = 1) => Run(() => Pets.Give(Player, petId, count));

    [Step("awaken pet")]
    public void AwakenPet(int petId) => Run(() =>
    {
        Pets.Find(Player, petId)!.state = Pet.Awakened;
        Stats.Refresh(Player);
        Player.Send(new SC_PetAwaken { petId = petId });
    });

    /// <summary>Offers the hero a pet to accept or exchange, <paramref name="count"/> times, and refreshes the HUD.</summary>
    [Step("pet offer")]
    public void OfferPet(int petId, int count = 1) => Run(() =>
    {
        for (var i = 0; i < count; i++)
            PetOffers.Offer(Player, petId);
        WidgetHudBtn.RequestToServerHasPetRemix();
    });

    /// <summary>Waits until the pet window shows the model of that name.</summary>
    [Step("wait model")]
    public IEnumerable WaitForPetModel(string name)
    {
        var stand = UIManager.Find<WindowPet>()!.GetInChildren<PetPreview>()!;
        while (stand.petModel == null || !stand.petModel.Name.StartsWith($"t_{name}_"))
            yield return null;
    }
}
