using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    [Step("pet")]
    public void GivePet(int petId, int count = 1) => Run(() => Pets.Give(Player, petId, count));

    /// <summary>Puts a pet among the hero's offers, and tells the HUD.</summary>
    [Step("pet offer")]
    public void OfferPet(int petId, int count = 1) => Run(() =>
    {
        for (var i = 0; i < count; i++)
            PetOffers.Offer(Player, petId);
        WidgetHudBtn.RequestToServerHasPetRemix();
    });
}
