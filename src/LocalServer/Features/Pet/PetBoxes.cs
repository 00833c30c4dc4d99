using VYRShareLib;

namespace LocalServer;

/// <summary>Opens boxes of pets from the cash shop.</summary>
public static class PetBoxes
{
    /// <summary>Returns an error if the player has too many new pets that he has not accepted yet.</summary>
    public static eCommonResult Check(Player player) => PetOffers.CheckRoom(player);

    /// <summary>Opens a box of pets for the player. The reply lists the pets only for display.</summary>
    public static void Open(Player player, BMData product, SC_BMBuy reply)
    {
        var added = new SC_PetAdd();
        for (var i = 0; i < Math.Min(product.itemCount, PetBox.MaxPets); i++)
            reply.buyPetIdList.Add(Draw(PetBox.Grade));
        if (product.itemCount >= PetBox.MaxPets)
            reply.buyBonusPetIdList.Add(Draw(PetBox.BonusGrade));
        player.Send(added);
        RareFindAnnouncer.AnnounceBoughtPetsLater(player, product, reply.buyPetIdList.Concat(reply.buyBonusPetIdList));

        int Draw(eItemGrade grade)
        {
            // The tutorial gives the first pet in the pet window, because the next tutorial step uses that pet.
            var pet = reply.isTutorial ? ServerTables.All.GetPetRankData(eItemGrade.Normal)![0] : PetMixing.Draw(player.Server.Random, grade);
            // The tutorial's gift prefers a pet that the player has never had.
            if (product.id == CashShop.TutorialProduct && Has(pet))
                pet = ServerTables.All.GetPetRankData(eItemGrade.Normal)!.Find(other => !Has(other)) ?? pet;
            // A pet that cannot be exchanged is given to the player immediately.
            if (!PetOffers.TryOffer(player, pet))
                added.petDic[pet.id] = Pets.Add(player, pet.id);
            return pet.id;
        }

        bool Has(PetData pet) => player.Character.Pets.Exists(own => own.petId == pet.id);
    }
}
