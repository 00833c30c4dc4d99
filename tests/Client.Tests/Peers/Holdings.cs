using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>All that some accounts own, wherever it lies: carried, stored, in the mail or on the market.</summary>
sealed class Holdings
{
    readonly Dictionary<string, Int128> _counts = [];

    public Holdings(GameServer server, params IEnumerable<Account> accounts)
    {
        var constants = ServerTables.Constants;
        foreach (var account in accounts)
        {
            AddItem(constants.cashItemId, account.Info.GetCash());
            AddItem(constants.mileageItemId, account.Info.mileage);
            AddItem(constants.raidPointItemId, account.Info.raidPoint);
            AddItem(constants.tutorialTicketItemId, account.Info.tutorialTicket);
            Add("warehouse places", account.Info.wareHouseSize);
            AddStacks(account.Warehouse);
            account.Characters.ForEach(character => AddCharacter(character, server.Market.Of(character.Info.id)));
        }
    }

    /// <summary>Lists the goods that have increased since <paramref name="before"/>. Swap the two to list the losses.</summary>
    public List<string> MoreThan(Holdings before) =>
        [.. from pair in _counts let more = pair.Value - before._counts.GetValueOrDefault(pair.Key) where more > 0 select $"{more} of {pair.Key}"];

    void AddCharacter(SavedCharacter character, List<Listing> listings)
    {
        var constants = ServerTables.Constants;
        var info = character.Info;
        AddItem(constants.goldItemId, info.gold);
        AddItem(constants.expItemId, info.exp);
        AddItem(constants.skillPointItemId, info.sp);
        AddItem(constants.growItemId, info.gp);
        Add("bag places", info.bagSize);
        Add("places to save", info.freeTeleportExtendCount);
        Add("pet offers", character.PetOffers.Count);
        Add("growth", character.Growth.Values.Sum());
        Add("runes", character.Runes.Values.Sum());
        foreach (var (itemId, count) in character.OtherCurrencies)
            AddItem(itemId, count);
        foreach (var pet in character.Pets)
            Add($"pet {pet.petId}", pet.count);
        List<Item> carried = [.. character.Backpack, .. character.Equipment];
        Assert.True(carried.DistinctBy(stack => stack.mId).Count() == carried.Count, "Two stacks have one id");
        AddStacks([.. carried, .. character.Letters.SelectMany(letter => letter.Attachments),
            .. listings.Where(listing => listing.Sold is null).Select(listing => listing.ItemForSale)]);
        foreach (var sold in listings.Where(listing => listing.Sold is not null))
            AddItem(constants.cashItemId, sold.Price - sold.Commission);
    }

    void AddStacks(List<Item> stacks)
    {
        foreach (var stack in stacks)
        {
            if (stack.count < 1)
                Assert.Fail($"A stack of item {stack.itemId} holds {stack.count}");
            // Counts a partly used package separately. A package opens several times, counted by itemExp; a stack has one partly used package at most.
            var begun = stack.itemExp == 0 ? 0 : 1;
            AddItem(stack.itemId, stack.count - begun);
            if (begun > 0)
                Add($"item {stack.itemId} at step {stack.itemExp}", begun);
        }
    }

    void AddItem(int itemId, long count) => Add($"item {itemId}", count);

    void Add(string what, long count)
    {
        if (count is < 0 or > 1L << 50)
            Assert.Fail($"Someone has {count} of {what}");
        _counts[what] = _counts.GetValueOrDefault(what) + count;
    }
}
