/*
 * Sends the game by chance on one of four errands: a trade, a shard enchantment, a reforge or an
 * auction purchase. RunAnErrand provides what the errand needs, mostly through Open, and then
 * Follow steers the random presses by a list of name parts in the order of the work.
 */
using VYRClient;

namespace ClientTests;

// Some work is done only by a few presses in their order, which chance alone hardly ever finds.
sealed partial class ChanceGame
{
    const int EpicAxe = 2111300, ReforgeStone = 1216, ReforgeScroll = 1217, Shard = 6011100, ShardScroll = 1205;

    void RunAnErrand()
    {
        // Trading has two chances in five. When edition or level rules it out, those rolls fall to
        // the default, so the auction gets three in five instead of one.
        switch (_dice.Next(5))
        {
            case 0 or 1 when GameConfig.Edition == eEdition.Age18 && Player.Character.Info.level >= Tables.GetConfigConstatant().Tradeunlocklevel:
                WithFriend("wants to trade", () => Stage.ResidentTrades(Friend));
                Wait(1);
                Follow("PopupTradeAlarm/btn_accept", "PopupInventoryTrade/CardItem", "PopupTrade/btn_lock", "PopupCraftTooltip/obj_close", "PopupNumberPad/btn_ok", "PopupTrade/btn_trade");
                break;
            case 2:
                Open(UIName.WIINDOW_SHARD_ENCHANT, Shard, ShardScroll);
                Follow("WindowShardEnchant/CardItem", "btn_enchant", "btn_ok");
                break;
            case 3:
                Open(UIName.WIINDOW_REFORGE, EpicAxe, ReforgeStone, ReforgeScroll);
                Follow("WindowReforge/CardItem", "btn_refine", "btn_enchant", "btn_ok", "btn_confirm");
                break;
            default:
                Open(UIName.WINDOW_AUCTION, Gems);
                Follow("CardAuctionMainType", "CardAuctionSubType", "btn_sell_itemlist", "btn_buy", "PopupAuctionBuyOk/btn_ok");
                break;
        }
    }

    void Open(string path, params int[] goods) => Step($"opens {path}", () =>
    {
        foreach (int itemId in goods)
            Stage.Give(itemId, itemId == Gems ? 1000 : 1);
        Pass(Frame);
        // Set after the pass, so that the given axe can be in the bag, and before the window
        // opens. It is null if there is no such axe.
        WindowReforge.DefaultSelectedItem = InventoryManager.instance.GetInventory(VYRShareLib.eInventoryType.Backpack).Values.FirstOrDefault(item => item.itemId == EpicAxe);
        UI.ShowUI(path);
        Pass(1);
    });

    /// <summary>Mostly goes on along the road, as far as it can be seen, and now and then presses something else.</summary>
    void Follow(params string[] road) => Linger(_dice.Next(20, 50), () => UI.FrontStack() != 0, () =>
    {
        // Tries the road from its end, skipping each part one time in three, so the furthest
        // visible step usually wins. If two parts are visible, the later is chosen in 2/3 of
        // cases, the earlier in 2/9 and none in 1/9.
        var next = road.LastOrDefault(part => !OneIn(3) && Curiosity.Sees(name => IsNext(name, part)));
        // Without a next step, anything may be pressed that does not lead away from the errand.
        PressSomething(name => next is null ? !LeadsAside(name) : IsNext(name, next), isPatient: true);
    });

    static bool IsNext(string name, string part) => name.Contains(part) && !name.EndsWith("_disable");

    static bool LeadsAside(string name) => name.StartsWith(nameof(PopupTopbar)) || name.StartsWith(nameof(PopupMenuSide)) || name.EndsWith("/btn_close") || SideDoors.Any(name.Contains);
}
