/*
 * Keeps new pets as pending offers on the character until the player accepts them. Boxes and mixes
 * create offers through TryOffer, and callers add the pet themselves when it returns false. Change
 * pays to replace an offer's pet in place, while Take removes the offer and only then makes the
 * pet a real possession.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Offers new pets to players, who can accept them or pay to exchange them for random ones.</summary>
public static class PetOffers
{
    const int BetterOneIn = 10;

    /// <summary>
    /// Raises the id before using it, so a new character's first offer gets id 1. The registration
    /// date starts the time limit that Change enforces.
    /// </summary>
    public static void Offer(Player player, int petId)
    {
        var character = player.Character;
        character.LastPetOfferId++;
        character.PetOffers.Add(new PetRemix { remixId = character.LastPetOfferId, petId = petId, regDate = player.Server.Clock.LocalNow });
        player.Save();
    }

    /// <summary>Offers a new pet, which the player can accept or pay to exchange for a random one. False if pets of its grade cannot be exchanged.</summary>
    internal static bool TryOffer(Player player, PetData pet)
    {
        if (ServerTables.All.loaderPet.GetPetRemixData(pet.petRank) is null)
            return false;
        Offer(player, pet.id);
        return true;
    }

    /// <summary>Returns an error if the player already has the maximum number of offers.</summary>
    internal static eCommonResult CheckRoom(Player player) =>
        player.Character.PetOffers.Count < ServerTables.All.GetConfigConstatant().maxPetRemixCount ? eCommonResult.Success : eCommonResult.MaxPetRemixCount;

    internal static void Register(GameServer server)
    {
        server.InZone<CS_PetRemixList, SC_PetRemixList>((player, _) => new() { petRemixList = player.Character.PetOffers });
        server.InZone<CS_PetRemixChange, SC_PetRemixChange>(Change);
        server.InZone<CS_PetRemixGain, SC_PetRemixGain>(Take);
    }

    static SC_PetRemixChange Change(Player player, CS_PetRemixChange request)
    {
        var tables = ServerTables.All;
        var random = player.Server.Random;
        if (Find(player, request.remixId) is not { } offer)
            return new() { result = eCommonResult.InvalidPetId };
        // Exchanges do not renew the date, so the limit runs from the creation of the offer. It
        // blocks only exchanges: Take does not check it.
        if (player.Server.Clock.LocalNow >= offer.regDate.AddMinutes(tables.GetConfigConstatant().petRemixExpireTime))
            return new() { result = eCommonResult.ExpirePetRemix };
        // Looks up the row by the pet now in the offer, so after an exchange the limit, price and
        // possible grades follow the new pet's grade.
        if (tables.loaderPet.GetPetRemixData(tables.GetPetData(offer.petId)!.petRank) is not { } row || offer.count >= row.GetMaxRemixCount())
            return new() { result = eCommonResult.InvalidPetCount };
        // Pays after the other checks, so a refused request costs nothing. The price depends on
        // the exchanges already made: the first one uses GetCost(0).
        var payment = Goods.Pay(player, eCurrencyType.Cash, row.GetCost(offer.count));
        if (payment != eCommonResult.Success)
            return new() { result = payment };
        var isBetter = random.Next(BetterOneIn) == 0;
        var grade = (eItemGrade)(isBetter ? row.maxRank : row.minRank);
        // Draws evenly within the chosen grade, so the same pet can come again. The offer keeps
        // its id.
        offer.petId = PetMixing.DrawOfGrade(random, grade).id;
        offer.count++;
        player.Save();
        return new() { petRemix = offer };
    }

    static SC_PetRemixGain Take(Player player, CS_PetRemixGain request)
    {
        if (Find(player, request.remixId) is not { } offer)
            return new() { result = eCommonResult.InvalidPetId };
        // Needs no save of its own, because Pets.Add saves the character after the offer is gone.
        player.Character.PetOffers.Remove(offer);
        return new() { remixId = offer.remixId, pet = Pets.Add(player, offer.petId) };
    }

    static PetRemix? Find(Player player, int remixId) => player.Character.PetOffers.Find(offer => offer.remixId == remixId);
}
