/*
 * Turns pets the player already has into random new ones, and supplies the random draws for pet
 * boxes and exchanged offers. A mix request passes Check as a whole before anything is taken; then
 * the materials are subtracted and one pet is drawn for each three of a grade. Each result goes to
 * PetOffers, or straight to the character if its grade cannot be exchanged.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Mixes pets: every three pets of a grade become a new one.</summary>
static class PetMixing
{
    const int PetsPerMix = 3, MaxMaterials = 30;

    public static void Register(GameServer server) => server.InZone<CS_PetMix, SC_PetMix>(Mix);

    /// <summary>Returns a random pet, with the same chances as if pets of the given grade were mixed.</summary>
    public static PetData Draw(Random random, eItemGrade grade)
    {
        var row = ServerTables.All.GetPetMixData((int)grade)!;
        var roll = random.Next(row.totalProbability);
        // These probabilities are cumulative: each includes those of the ranks before it.
        int[] bounds = [row.rank1Probability, row.rank2Probability, row.rank3Probability, row.rank4Probability, row.rank5Probability, row.rank6Probability];
        // The first bound above the roll wins. With bounds 50, 80 and 100, a roll of 49 gives
        // index 0 and a roll of 50 gives index 1. The total must not exceed the highest bound, or
        // no index is found.
        var gradeIndex = Array.FindIndex(bounds, bound => roll < bound);
        return DrawOfGrade(random, eItemGrade.Normal + gradeIndex);
    }

    /// <summary>
    /// Gives each pet of the grade the same chance. The grade needs at least one pet in the tables.
    /// </summary>
    public static PetData DrawOfGrade(Random random, eItemGrade grade)
    {
        var pets = ServerTables.All.GetPetRankData(grade)!;
        return pets[random.Next(pets.Count)];
    }

    static SC_PetMix Mix(Player player, CS_PetMix request)
    {
        var result = Check(player, request.mixPetDic, out var countByGrade);
        if (result != eCommonResult.Success)
            return new() { result = result };
        var reply = new SC_PetMix();
        // Removes the pets that are mixed.
        foreach (var (petId, count) in request.mixPetDic)
            reply.petDic[petId] = Pets.Add(player, petId, -count);
        foreach (var (grade, count) in countByGrade)
        {
            // Check has made the count a multiple of three, so the division loses nothing: 6 pets
            // of a grade make 2.
            for (var i = 0; i < count / PetsPerMix; i++)
            {
                var made = Draw(player.Server.Random, grade);
                reply.petIdList.Add(made.id);
                if (!PetOffers.TryOffer(player, made))
                    reply.petDic[made.id] = Pets.Add(player, made.id);
            }
        }
        RareFindAnnouncer.AnnounceMixedPetsLater(player, reply.petIdList);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.PetMixed, id: 0, reply.petIdList.Count);
        return reply;
    }

    static eCommonResult Check(Player player, Dictionary<int, int> materials, out Dictionary<eItemGrade, int> countByGrade)
    {
        countByGrade = [];
        foreach (var (petId, count) in materials)
        {
            if (Pets.Find(player, petId) is not { } pet)
                return eCommonResult.NoHavePet;
            if (ServerTables.All.GetPetData(petId) is not { } row || ServerTables.All.GetPetMixData((int)row.petRank) is null)
                return eCommonResult.InvalidPetId;
            if (count < 1 || count > Math.Min(pet.count, MaxMaterials))
                return eCommonResult.InvalidPetCount;
            countByGrade[row.petRank] = countByGrade.GetValueOrDefault(row.petRank) + count;
        }
        // The sum is 0 for an empty request. Each grade must divide by three on its own: 2 pets of
        // one grade and 1 of another are refused, although they are three together.
        if (countByGrade.Values.Sum() is 0 or > MaxMaterials || countByGrade.Values.Any(count => count % PetsPerMix != 0))
            return eCommonResult.InvalidPetCount;
        return PetOffers.CheckRoom(player);
    }
}
