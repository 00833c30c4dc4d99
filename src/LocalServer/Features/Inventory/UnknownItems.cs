using VYRShareLib;

namespace LocalServer;

/// <summary>
/// Sets aside the player's items that have no row in the item table, because an update has removed them or a newer version has added them.
/// Returns them to the backpack or the warehouse once the table has their row.
/// </summary>
static class UnknownItems
{
    internal static void Register(GameServer server) => server.CharacterSelected += player =>
    {
        var own = player.Character;
        Update(own.UnknownItems, player.Backpack, own.Backpack, own.Equipment, own.LostItems);
        Update(player.Account.UnknownItems, player.Warehouse, player.Account.Warehouse);
    };

    static void Update(List<Item> unknownItems, Bag bag, params List<Item>[] lists)
    {
        foreach (var items in lists)
        {
            unknownItems.AddRange(items.Where(item => !item.HasRow));
            items.RemoveAll(item => !item.HasRow);
        }
        foreach (var item in unknownItems.FindAll(item => item.HasRow))
        {
            unknownItems.Remove(item);
            bag.Put(item, gains: [], mayOverflow: true);
        }
    }
}
