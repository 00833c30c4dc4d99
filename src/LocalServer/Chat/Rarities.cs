/*
 * Sends a notice to a player's server group when he gets something rare. Crafts are announced as
 * soon as the deed is reported, and drops and box contents when Dropped and Unboxed are called. An
 * enchantment is kept in UntoldEnchantment until the client reports that it has shown the result.
 * IsRare sifts all but the enchantments, which have a test of their own.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Tells the whole server group of rare finds, crafts and enchantments.</summary>
public static class Rarities
{
    /// <param name="payload">what the client reads for this kind; never empty</param>
    public static void Announce(Player player, eChatSubType kind, string payload, TargetItem? item = null)
    {
        var notice = new SC_Chat { type = eChatType.ContentNotify, subType = kind, charName = player.Name, chat = payload, itemList = item is null ? [] : [item] };
        foreach (var reader in player.Server.PlayersOn(player.ServerGroupId).Where(reader => reader.IsAround)) reader.Send(notice);
    }

    internal static void Register(GameServer server)
    {
        server.Deeds.On(DeedKind.Crafted, deed =>
        {
            if (IsRare(deed.Id, ServerTables.Constants.getCraftSpecialItemRank)) Announce(deed.Player, eChatSubType.ItemCraft, $"{deed.Id}");
        });
        // An enchantment waits until its owner has seen how it went.
        server.Deeds.On(DeedKind.Enchanted, deed => deed.Player.UntoldEnchantment = deed.Id);
        // A newer enchantment overwrites one that is still waiting, so only the latest is
        // announced.
        server.On<CS_ContentComplete>((player, request) =>
        {
            if (request.type != eContentType.ItemEnchant || ServerTables.All.GetItemData(player.UntoldEnchantment) is not { } row) return;
            // Cleared even when nothing is announced, so that a repeated request does not find the
            // same enchantment again.
            player.UntoldEnchantment = 0;
            if (player.IsAround && ServerTables.Constants.IsSpecialEnchant(row)) Announce(player, eChatSubType.ItemEnchant, $"{row.itemId}", new() { itemId = row.itemId });
        });
    }

    internal static void Dropped(Player player, List<ItemIdCountPair> loot)
    {
        foreach (var item in loot.Where(item => IsRare(item.itemId, ServerTables.Constants.getMonsterDropSpecialItemRank)))
        {
            // The payload is item, zone and area, such as "2111300|1|3". A drop outside every area
            // is not announced, as there would be no area to name.
            if (player.Zone.AreaAt(player.Actor.Position) is { } area) Announce(player, eChatSubType.ItemDrop, $"{item.itemId}|{player.Zone.Id}|{area.areaId}");
        }
    }

    internal static void Unboxed(Player player, int boxId, List<ItemIdCountPair> goods)
    {
        foreach (var item in goods.Where(item => IsRare(item.itemId, ServerTables.Constants.getBoxSpecialItemRank)))
            Announce(player, eChatSubType.ItemBoxOpen, $"{boxId}|{item.itemId}");
    }

    /// <summary>
    /// Each source brings its own lowest rank. An unknown item, or one that is no weapon, armor,
    /// accessory or shard, is not rare at any rank.
    /// </summary>
    static bool IsRare(int itemId, int rank) =>
        ServerTables.All.GetItemData(itemId) is { } row && row.itemRank >= rank && (row.IsWeapon() || row.IsArmor() || row.IsAccessory() || row.IsShard());
}
