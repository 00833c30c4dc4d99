/*
 * Picks a prepared job, gives the hero the goods for it, opens its window and presses its buttons.
 * RunAnErrand draws the job from the Errands table and hands its road to Follow. Follow works
 * through Linger, so a lag, an interruption or a lost connection can fall between two presses. A
 * trade uses Follow too, but starts from a bot's request instead of an opened window.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

// Crafts, trades and does other work that takes a few presses in the right order, which random presses hardly ever find.
sealed partial class MonkeyGame
{
    const int EpicAxe = 2111300;

    /// <summary>
    /// Road entries are matched as parts of a target's name, so "btn_ok" also fits
    /// "PopupAuctionBuyOk/btn_ok" and "btn_ok2". Their order matters, because Follow prefers the
    /// entry nearest the end.
    /// </summary>
    static readonly Errand[] Errands =
    [
        new(UIName.WINDOW_ENCHANT, [(2111202, 2), (1201, 5)], "WindowEnchant/CardItem", "btn_enchant", "btn_ok", "btn_confirm"),
        new(UIName.WIINDOW_SHARD_ENCHANT, [(6011100, 1), (1205, 1)], "WindowShardEnchant/CardItem", "btn_enchant", "btn_ok"),
        new(UIName.WIINDOW_REFORGE, [(EpicAxe, 1), (1216, 1), (1217, 1)], "WindowReforge/CardItem", "btn_refine", "btn_enchant", "btn_ok", "btn_confirm"),
        new(UIName.WINDOW_CRAFT, [(1310, 26), (1311, 5)], "WindowCraft/obj_kind", "btn_canCountMax", "btn_craft", "btn_ok"),
        new(UIName.WINDOW_COSTUME_FACTORY, [(150900, 1), (150100, 3)], "PopupMenuSide/CardMenuSide/btn_tab", "WindowCostumeFactory/CardItem", "btn_composition", "strengthening_btn", "btn_ok", "btn_confirm"),
        new(UIName.WINDOW_PET, [], "PopupMenuSide/CardMenuSide/btn_tab", "btn_auto", "btn_mix", "btn_ok"),
        new(UIName.POPUP_INVENTORY, [(2111100, 5)], "PopupInventory/btn_salvage", "btn_grade", "btn_allcheck", "PopupInventorySalvage/btn_salvage", "btn_ok"),
        new(UIName.WINDOW_AUCTION, [(Gems, 1000)], "CardAuctionMainType", "CardAuctionSubType", "btn_sell_itemlist", "btn_buy", "PopupAuctionBuyOk/btn_ok", "btn_ok2"),
        new(UIName.WINDOW_AUCTION, [(Gems, 1000), (2111202, 1)], "PopupMenuSide/CardMenuSide/btn_tab", "btn_sell_regist2", "obj_grid_Sell_regist/CardItem", "btn_sell_regist5", "PopupAuctionSellOk/btn_ok", "btn_ok2"),
    ];

    /// <summary>Work in a window, with the items that it needs and the buttons to press in order.</summary>
    sealed record Errand(string Window, (int ItemId, int Count)[] Goods, params string[] Road);

    void RunAnErrand()
    {
        if (GameConfig.Edition == eEdition.Age18 && Player.Character.Info.level >= Tables.GetConfigConstatant().Tradeunlocklevel && OneIn(4))
        {
            WithFriend("wants to trade", () => Stage.BotTrades(Friend));
            Wait(1);
            Follow("PopupTradeAlarm/btn_accept", "PopupInventoryTrade/CardItem", "PopupTrade/btn_lock", "PopupCraftTooltip/obj_close", "PopupNumberPad/btn_ok", "PopupTrade/btn_trade");
            return;
        }
        var errand = OneOf(Errands);
        Step($"opens {errand.Window}", () =>
        {
            foreach (var (itemId, count) in errand.Goods)
                Stage.Give(itemId, count);
            Pass(Frame);
            // Set before ShowUI and for whichever errand was drawn, so a choice left from an
            // earlier errand is overwritten. Without the axe in the backpack, the default value is
            // set.
            WindowReforge.DefaultSelectedItem = InventoryManager.instance.GetInventory(eInventoryType.Backpack).Values.FirstOrDefault(item => item.itemId == EpicAxe);
            UI.ShowUI(errand.Window);
            Pass(1);
        });
        Follow(errand.Road);
    }

    /// <summary>
    /// Presses the last button of <paramref name="road"/> that can be pressed, and now and then another target. Repeats this until all windows are
    /// closed, 50 times at most.
    /// </summary>
    void Follow(params string[] road) => Linger(_dice.Next(20, 50), () => UI.FrontStack() != 0, () =>
    {
        // The dice are thrown anew for each part, so a visible late button is sometimes passed
        // over for an earlier one. With three visible parts the last is taken in 2/3 of the cases,
        // the middle one in 2/9, the first in 2/27, and none in 1/27.
        var next = road.LastOrDefault(part => !OneIn(3) && MonkeyChooser.Sees(name => IsNext(name, part)));
        PressSomething(name => next is null ? !LeadsAside(name) : IsNext(name, next), isPatient: true);
    });

    /// <summary>
    /// A button that is switched off still contains the part, as "btn_craft_disable" contains
    /// "btn_craft", so the ending has to be checked too.
    /// </summary>
    static bool IsNext(string name, string part) => name.Contains(part) && !name.EndsWith("_disable");

    /// <summary>
    /// Applies only when no part of the road was chosen. A road can therefore still lead through
    /// PopupMenuSide.
    /// </summary>
    static bool LeadsAside(string name) => name.StartsWith(nameof(PopupTopbar)) || name.StartsWith(nameof(PopupMenuSide)) || name.EndsWith("/btn_close")
        || SideDoors.Any(name.Contains);
}
