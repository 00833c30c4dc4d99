using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Gives the hero an item, or a currency: 1 is gold, 2 gems, 4 experience. Returns the item's last stack in the backpack, null for a currency.</summary>
    [Step("give")]
    public Item? Give(int itemId, int count = 1) => Run(() =>
    {
        Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat, itemId, count);
        return Player.Character.Backpack.FindLast(stack => stack.itemId == itemId);
    });

    /// <summary>Gives the hero a piece of equipment and equips it, whatever class and level it needs.</summary>
    [Step("wear")]
    public Item Wear(int itemId)
    {
        var item = Give(itemId)!;
        // The client equips some items by itself as soon as it gets them.
        if (!Player.Character.Equipment.Contains(item))
            Run(() => Gear.Wear(Player, item, item.Row.equipSlot));
        return item;
    }

    /// <summary>Gives the hero a myth weapon with the given skill.</summary>
    [Step("give myth")]
    public void GiveMyth(int itemId, int skillId, int value) => Run(() => Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat,
        [new Item { itemId = itemId, count = 1, mythOpt = new ItemMythOpt { itemId = itemId, skillId1 = skillId, skillValue1 = value } }]));

    /// <summary>Takes all of an item or a currency from the hero.</summary>
    [Step("take")]
    public void Take(int itemId) => Run(() => Goods.Take(Player, itemId, Goods.Count(Player, itemId)));

    /// <summary>Fills the backpack with copies of an item that does not stack, and leaves <paramref name="free"/> slots empty.</summary>
    [Step("fill bag")]
    public void FillBag(int itemId = 9001, int free = 0) => Give(itemId, Player.Backpack.FreePlaces - free);

    /// <summary>Makes the hero lose an item, as if another player had killed the hero.</summary>
    [Step("lose")]
    public void Lose(int itemId, string killer = "Rogue") =>
        Run(() => LostItems.Lose(Player, killer, Player.Character.Equipment.Concat(Player.Character.Backpack).First(item => item.itemId == itemId)));

    /// <summary>Requests the list of broken items, as the HUD's button does during the restore event.</summary>
    [Step("restoration")]
    public void OpenRestoration() => Run(VYRClient.PopupItemRestoration.RequestItemRestorationInfo);

    /// <summary>Records an item as broken by an enchantment.</summary>
    [Step("break")]
    public void Break(int itemId) => Run(() => BrokenItems.Remember(Player, new Item { mId = Player.Account.NewItemId(), itemId = itemId, count = 1 }));
}
