/*
 * Tells the server group about rare finds, either at once or after the finder's client has shown
 * the result. Crafts, monster drops and opened boxes go straight to Announce. Enchantments,
 * costumes and pets wait in the player's UnannouncedFinds, one per content type, until
 * CS_ContentComplete for that type arrives. The payload's layout depends on the kind of notice, so
 * the two must be changed together.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Announces rare finds, crafts, enchantments, pets and costumes to the whole server group.</summary>
public static class RareFindAnnouncer
{
    /// <param name="payload">text in the format that clients expect for <paramref name="kind"/>; never empty</param>
    public static void Announce(Player player, eChatSubType kind, string payload, TargetItem? item = null)
    {
        var notice = new SC_Chat { type = eChatType.ContentNotify, subType = kind, charName = player.Name, chat = payload, itemList = item is null ? [] : [item] };
        // The finder is on the server group too and gets the notice like the others.
        foreach (var reader in player.Server.PlayersOn(player.ServerGroupId).Where(static reader => reader.IsInWorld))
            reader.Send(notice);
    }

    internal static void Register(GameServer server)
    {
        server.PlayerEvents.On(PlayerEventKind.Crafted, playerEvent =>
        {
            // The rarity test decides whether to announce; the recipe's craft type decides only
            // which kind of notice is sent.
            if (IsRare(playerEvent.Id, ServerTables.Constants.getCraftSpecialItemRank))
                Announce(playerEvent.Player, IsLimited(playerEvent.Id) ? eChatSubType.ItemCraftLimit : eChatSubType.ItemCraft, $"{playerEvent.Id}");
        });
        server.PlayerEvents.On(PlayerEventKind.Enchanted, playerEvent => AnnounceEnchantmentLater(playerEvent.Player, playerEvent.Id));
        // Announces a rare find after the client has shown it. Otherwise, the announcement would reveal it.
        server.On<CS_ContentComplete>((player, request) =>
        {
            // Takes the find out even if the player is not in the world, so it is announced at
            // most once and is dropped in that case. Without a waiting find, the result is null
            // and nothing is sent.
            player.UnannouncedFinds.Remove(request.type, out var find);
            if (find is not null && player.IsInWorld)
                Announce(player, find.Kind, find.Payload, find.Item);
        });
    }

    /// <summary>
    /// The item must have a row in the item table. A second special enchantment replaces one that
    /// still waits.
    /// </summary>
    internal static void AnnounceEnchantmentLater(Player player, int itemId)
    {
        if (ServerTables.Constants.IsSpecialEnchant(ServerTables.All.GetItemData(itemId)!))
            player.UnannouncedFinds[eContentType.ItemEnchant] = new(eChatSubType.ItemEnchant, $"{itemId}", new() { itemId = itemId });
    }

    /// <summary>
    /// Compares only the costume's rank, since IsRare accepts just weapons, armor, accessories and
    /// shards.
    /// </summary>
    internal static void AnnounceCostumeLater(Player player, ItemData costume)
    {
        if (costume.itemRank >= ServerTables.Constants.costumeMixSpecialCostumeRank)
            player.UnannouncedFinds[eContentType.CostumeMix] = new(eChatSubType.CostumeMix, $"{costume.itemId}");
    }

    /// <summary>
    /// Needs no prefix: pets 12 and 15 give "12#15".
    /// </summary>
    internal static void AnnounceMixedPetsLater(Player player, IEnumerable<int> petIds) =>
        AnnouncePetsLater(player, eContentType.PetMix, eChatSubType.PetMix, idPrefix: "", petIds);

    /// <summary>
    /// Puts the box id before each pet: box 7 with pets 12 and 15 gives "7|12#7|15".
    /// </summary>
    internal static void AnnounceBoughtPetsLater(Player player, BMData box, IEnumerable<int> petIds) =>
        AnnouncePetsLater(player, eContentType.PetBuy, eChatSubType.PetBuy, idPrefix: $"{box.id}|", petIds);

    /// <param name="kind">source of the loot: ItemDrop for a killed monster, GuildRaid for the boss of a guild raid</param>
    internal static void AnnounceDrops(Player player, List<ItemIdCountPair> loot, eChatSubType kind = eChatSubType.ItemDrop)
    {
        foreach (var item in loot.Where(item => IsRare(item.itemId, ServerTables.Constants.getMonsterDropSpecialItemRank)))
        {
            // The payload needs an area id, so a drop at a position outside any area is not
            // announced.
            if (player.Zone.AreaAt(player.Actor.Position) is { } area)
                Announce(player, kind, $"{item.itemId}|{player.Zone.Id}|{area.areaId}");
        }
    }

    internal static void AnnounceUnboxed(Player player, int boxId, List<ItemIdCountPair> goods)
    {
        // Sends one notice for each rare entry in the box; item 41 from box 300 gives "300|41".
        foreach (var item in goods.Where(item => IsRare(item.itemId, ServerTables.Constants.getBoxSpecialItemRank)))
            Announce(player, eChatSubType.ItemBoxOpen, $"{boxId}|{item.itemId}");
    }

    static void AnnouncePetsLater(Player player, eContentType content, eChatSubType kind, string idPrefix, IEnumerable<int> petIds)
    {
        // Each pet id must have a row in the pet table.
        var rare = petIds.Where(id => (int)ServerTables.All.GetPetData(id)!.petRank >= ServerTables.Constants.getSpecialPetRank);
        var payload = string.Join('#', rare.Select(id => $"{idPrefix}{id}"));
        // With no rare pet the payload is empty, and a find already waiting for this content stays
        // as it is.
        if (payload.Length > 0)
            player.UnannouncedFinds[content] = new(kind, payload);
    }

    /// <summary>
    /// An item without a recipe compares null with Limit, which is false, so it counts as an
    /// ordinary craft.
    /// </summary>
    static bool IsLimited(int itemId) => ServerTables.All.GetCraftRecipeByItemId(itemId)?.craftType == eCraftType.Limit;

    /// <summary>
    /// The rank itself is enough: with a threshold of 4, ranks 4 and up pass. Unknown items and
    /// other item types are never rare.
    /// </summary>
    static bool IsRare(int itemId, int rank) =>
        ServerTables.All.GetItemData(itemId) is { } row && row.itemRank >= rank && (row.IsWeapon() || row.IsArmor() || row.IsAccessory() || row.IsShard());
}
