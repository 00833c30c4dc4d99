using VYRShareLib;

namespace LocalServer;

/// <summary>Opens the cash shop's boxes of pets.</summary>
public static class PetBoxes
{
    /// <summary>Whether the player may buy one now.</summary>
    public static eCommonResult Check(Player player) => PetOffers.CheckRoom(player);

    /// <summary>Hands out the pets of a box that has been paid, and names them in the reply, which adds none by itself.</summary>
    public static void Open(Player player, BMData product, SC_BMBuy reply)
    {
        var added = new SC_PetAdd();
        for (var i = 0; i < Math.Min(product.itemCount, PetBox.Full); i++)
            reply.buyPetIdList.Add(Draw(PetBox.Grade));
        if (product.itemCount >= PetBox.Full)
            reply.buyBonusPetIdList.Add(Draw(PetBox.BonusGrade));
        player.Send(added);
        RareFindAnnouncer.HoldBoughtPets(player, product, reply.buyPetIdList.Concat(reply.buyBonusPetIdList));

        int Draw(eItemGrade grade)
        {
            // The tutorial goes on with the first card of the pet window.
            var pet = reply.isTutorial ? ServerTables.All.GetPetRankData(eItemGrade.Normal)![0] : PetMixing.Draw(player.Server.Random, grade);
            // The gift is a new friend also for whoever has had it before.
            if (product.id == CashShop.TutorialProduct && Has(pet))
                pet = ServerTables.All.GetPetRankData(eItemGrade.Normal)!.Find(other => !Has(other)) ?? pet;
            if (!PetOffers.TryOffer(player, pet))
                added.petDic[pet.id] = Pets.Add(player, pet.id);
            return pet.id;
        }

        bool Has(PetData pet) => player.Character.Pets.Exists(own => own.petId == pet.id);
    }
}
