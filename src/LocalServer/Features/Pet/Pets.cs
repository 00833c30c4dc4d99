/*
 * Manages the pets a character owns and connects the pet requests and pet items to their handlers.
 * Add is the common way to change a pet's count, also for mixing and accepted offers. Summoning
 * checks the request, then swaps the status effect on the actor, which is also where the current
 * pet is read from. Awakening changes the saved pet and refreshes the stats, which brings
 * AddAwakenedStats into play.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Adds, summons and awakens pets. A summoned pet is only a status effect.</summary>
public static class Pets
{
    /// <summary>
    /// The scale of petAwakenProb: a value of 2,500 means a chance of 25%.
    /// </summary>
    const int AwakenOutOf = 10_000;

    /// <summary>
    /// Null means there is no record of the pet. Add keeps records whose count has dropped to 0, so
    /// a result does not prove that a copy is left.
    /// </summary>
    public static Pet? Find(Player player, int petId) => player.Character.Pets.Find(pet => pet.petId == petId);

    public static void Give(Player player, int petId, int count = 1) => player.SendInventoryUpdate(new SC_PetAdd { petDic = { [petId] = Add(player, petId, count) } });

    /// <summary>
    /// A negative count removes copies, as mixing does after checking that there are enough. The
    /// result is the saved object itself, so replies show the new total and not the change.
    /// </summary>
    internal static Pet Add(Player player, int petId, int count = 1)
    {
        var pet = Find(player, petId);
        if (pet is null)
        {
            pet = new Pet { petId = petId };
            player.Character.Pets.Add(pet);
        }
        pet.count += count;
        player.Save();
        return pet;
    }

    /// <summary>
    /// Also registers mixing and offers, so the server needs only this call for the three classes.
    /// </summary>
    internal static void Register(GameServer server)
    {
        server.Selecting += (player, reply) => reply.petList = player.Character.Pets;
        server.Fight.CalculatingStat += AddAwakenedStats;
        server.InZone<CS_PetSummon, SC_PetSummon>((player, request) => new() { result = Summon(player, request.petId) });
        server.InZone<CS_PetRegister, SC_PetRegister>(RegisterPet);
        server.InZone<CS_PetAwaken, SC_PetAwaken>((player, request) => new() { result = Awaken(player, request.petId), petId = request.petId });
        server.ItemUses.On(eItemType.petSummonBead, use => use.Accept(() => Give(use.Player, use.Row.petId)));
        server.ItemUses.On(eItemType.petSummonStone, SummonRegistered);
        PetMixing.Register(server);
        PetOffers.Register(server);
    }

    static eCommonResult Summon(Player player, int petId)
    {
        if (Find(player, petId) is not { } pet)
            return eCommonResult.NoHavePet;
        if (player.Actor.IsDead)
            return eCommonResult.AlreadyDead;
        if (IsSummoned(player, pet))
            return eCommonResult.AlreadyHaveBuff;
        // Takes the stone last, because the earlier refusals must not cost one.
        if (!TryTake(player, eItemType.petSummonStone))
            return eCommonResult.NotEnoughPetSummonStone;
        ReplacePet(player, pet);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Handles use of the stone from the inventory, for the registered pet. Unlike Summon it does
    /// not call TryTake, but passes the summoning to Accept as a callback.
    /// </summary>
    static eCommonResult SummonRegistered(ItemUse use)
    {
        if (Find(use.Player, use.Player.Character.Info.registeredPetId) is not { } pet)
            return eCommonResult.NotRegisteredPet;
        return IsSummoned(use.Player, pet) ? eCommonResult.AlreadyHaveBuff : use.Accept(() => ReplacePet(use.Player, pet));
    }

    /// <summary>
    /// Compares with the pet id that the actor's status gives, so nothing about the summoned pet
    /// has to be stored on the character.
    /// </summary>
    static bool IsSummoned(Player player, Pet pet) => player.Actor.Ai.GetStatusPetId() == pet.petId;

    /// <summary>Summons a pet in place of the current one.</summary>
    static void ReplacePet(Player player, Pet pet)
    {
        // Removes the old pet first, because clients remove the visible pet when any pet's effect ends.
        if (ServerTables.All.GetPetData(player.Actor.Ai.GetStatusPetId()) is { } old)
            StatusEffects.Remove(player.Actor, old.summonStatusEffect);
        StatusEffects.Apply(player.Actor, ServerTables.All.GetPetData(pet.petId)!.summonStatusEffect);
    }

    static SC_PetRegister RegisterPet(Player player, CS_PetRegister request)
    {
        // Id 0 clears the registration and therefore needs no owned pet.
        if (request.petId != 0 && Find(player, request.petId) is null)
            return new() { result = eCommonResult.NoHavePet };
        player.Character.Info.registeredPetId = request.petId;
        player.Save();
        return new() { petId = request.petId };
    }

    static eCommonResult Awaken(Player player, int petId)
    {
        if (Find(player, petId) is not { } pet)
            return eCommonResult.NoHavePet;
        if (ServerTables.All.GetPetData(petId) is not { petAwakenFlag: true } row)
            return eCommonResult.PetAwakenImpossible;
        if (pet.IsAwakened)
            return eCommonResult.PetAwakenImpossibleState;
        // From here on the stone is spent, even if the roll fails.
        if (!TryTake(player, eItemType.petAwakenStone))
            return eCommonResult.NotEnoughPetAwakenStone;
        // Reported before the roll, so failed attempts count for quests too.
        player.Server.PlayerEvents.Report(player, PlayerEventKind.TriedPetAwakening, petId);
        // The roll is from 0 to 9,999. With a probability of 2,500, rolls 0 to 2,499 succeed; 0
        // can never succeed and 10,000 always does.
        var isAwakened = player.Server.Random.Next(AwakenOutOf) < row.petAwakenProb;
        if (!isAwakened)
            return eCommonResult.PetAwakenFail;
        pet.state = Pet.Awakened;
        player.Save();
        // Must follow the change of state, because AddAwakenedStats counts only pets that are
        // already awakened.
        Stats.Refresh(player);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.AwakenedPet, petId);
        return eCommonResult.Success;
    }

    /// <summary>Adds the stats of awakened pets to <paramref name="sum"/>. Clients calculate these stats themselves.</summary>
    static void AddAwakenedStats(Player player, Stat sum)
    {
        // Looks at owned records, not at the summoned pet, so an awakened pet adds its stats
        // without being summoned. Its count does not matter.
        foreach (var pet in player.Character.Pets)
        {
            if (pet.IsAwakened && ServerTables.All.GetPetData(pet.petId) is { } row)
                sum.AddStat(ServerTables.All.GetStatusEffect(row.awakenStatusEffect)?.stat);
        }
    }

    static bool TryTake(Player player, eItemType type)
    {
        // Finds the first unlocked stack of the type, so a player whose stones are all locked is
        // treated as having none.
        var stone = player.Character.Backpack.Find(stack => stack.Row.itemType == type && !stack.IsLock());
        return stone is not null && Goods.Take(player, stone.itemId, 1) == eCommonResult.Success;
    }
}
