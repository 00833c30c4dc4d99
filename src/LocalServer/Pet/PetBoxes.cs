using VYRShareLib;

namespace LocalServer;

/// <summary>Opens boxes of pets from the cash shop.</summary>
public static class PetBoxes
{
    /// <summary>Checks whether the player may buy a box now.</summary>
    public static eCommonResult Check(Player player) => PetOffers.CheckRoom(player);

    /// <summary>
    /// Gives or offers the pets of a paid box, and lists them in the reply. The client only displays this list: it adds the pets of <see cref="SC_PetAdd"/>.
    /// </summary>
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
            // In the tutorial, the box normally contains the first pet of the table, because the next step uses the first card of the pet window.
            var pet = reply.isTutorial ? ServerTables.All.GetPetRankData(eItemGrade.Normal)![0] : PetMixing.Draw(player.Server.Random, grade);
            // The tutorial's gift contains another pet if the player already has this one.
            if (product.id == CashShop.TutorialProduct && Has(pet))
                pet = ServerTables.All.GetPetRankData(eItemGrade.Normal)!.Find(other => !Has(other)) ?? pet;
            // A pet that the player may exchange is only offered. He owns it after taking it.
            if (!PetOffers.TryOffer(player, pet))
                added.petDic[pet.id] = Pets.Add(player, pet.id);
            return pet.id;
        }

        bool Has(PetData pet) => player.Character.Pets.Exists(own => own.petId == pet.id);
    }
}
