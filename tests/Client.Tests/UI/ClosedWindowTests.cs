/*
 * Checks what windows leave behind when they open over one another, are closed, or are cut short
 * by the character's fall. The first test opens several windows over WindowCraft and expects a
 * working side menu, then the craft window again after going back. The second runs one script for
 * each window name, built from the local functions Open, Begin, IsBegun and Close, which choose
 * their steps by that name. A new window therefore needs an InlineData line and a branch in Open,
 * Begin and IsBegun, and one in Close if it has its own close button.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ClosedWindowTests : MarketGame
{
    /// <summary>
    /// IDs from separate tables, so equal numbers do not clash: Fox is passed to GivePet and
    /// PotionRecipe to GetCraftRecipe, and both are 1.
    /// </summary>
    const int Scroll = 1201, Fox = 1, PotionRecipe = 1, Herb = 1310, Smith = 2003, Smithy = 3, Helmet = 3011300, Orrin = 2004;

    [Fact]
    public void A_window_opened_over_another_window_has_its_side_tabs()
    {
        EnterGrownTo(31);
        foreach (var open in (Action[])[() => WindowCostumeFactory.Open(), () => UIManager.Open<WindowReforge>(), WindowBmShop.OpenShop,
            () => UIManager.Open<WindowMailBox>(), () => UIManager.Open<WindowSkillManager>(), () => UIManager.Open<WindowRanking>()])
        {
            // Opened anew in each round, so that every window in the list starts from the same one
            // beneath it.
            UIManager.Open<WindowCraft>();
            Pass(0.5f);
            open();
            Pass(0.5f);
            // Choosing tab 1 and reading it back shows that the side menu is not just visible but
            // answers for the window on top.
            PopupMenuSide.ChangeTab(1);
            Assert.Equal((true, 1), (UIManager.IsShown<PopupMenuSide>(), UIManager.Find<PopupMenuSide>()!.GetSelectedIndex()));
            PressBack();
            Pass(0.5f);
            Assert.True(UIManager.IsShown<WindowCraft>());
        }
    }

    [Theory]
    [InlineData("enchanting")]
    [InlineData("crafting")]
    [InlineData("warehouse")]
    [InlineData("pets")]
    [InlineData("buying")]
    [InlineData("selling")]
    [InlineData("auction")]
    [InlineData("guild")]
    [InlineData("growth")]
    public void Closing_a_window_discards_its_unsent_input(string window)
    {
        EnterGrownTo(31);
        // The supplies for all cases are handed out at once, whichever window is tested: the axe
        // for enchanting and selling, the scrolls for the auction, the herbs for crafting.
        Stage.Give(Gold, 100_000);
        var axe = Stage.Give(Axe);
        var scrolls = Stage.Give(Scroll, 12);
        Stage.Give(Herb, 50);
        Stage.GivePet(Fox, 3);
        Pass(1);
        Open();
        // IsBegun has to be false before Begin and true after it. Without both checks, a probe
        // that is stuck on false would let the later checks pass.
        Assert.False(IsBegun());
        Begin();
        Assert.True(IsBegun());
        Close();
        Open();
        Assert.False(IsBegun());
        Begin();
        // The second way out: the character falls while the window still holds input, and Close is
        // not called. The input must be gone after the restart all the same.
        Stage.Fall();
        Click("btn_restartstartpoint");
        Pass(3);
        Open();
        Assert.False(IsBegun());
        AssertBothSidesAgree();

        void Open()
        {
            // Runs three times in a test, so the two shop cases spawn a new NPC each time and open
            // the shop with that one's ID.
            switch (window)
            {
                case "enchanting": UIManager.Open<WindowEnchant>(); break;
                case "crafting": UIManager.Open<WindowCraft>()!.ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(PotionRecipe)!, replacements: null); break;
                case "warehouse": UIManager.Open<WindowStorage>(); break;
                case "pets":
                    UIManager.Open<WindowPet>();
                    PopupMenuSide.ChangeTab((int)WindowPet.ePetMode.Mix);
                    break;
                case "buying": WindowNpcShop.OpenShop(Smithy, Stage.Spawn(Smith).Id); break;
                case "selling": WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id); break;
                case "auction":
                    UIManager.Open<WindowAuction>()!.OnTabAuction(WindowAuction.eAuctionTab.SubTab_SellRegist);
                    break;
                case "guild": UIManager.Open<WindowGuildCreate>(); break;
                case "growth":
                    UIManager.Open<PopupCharacterStatus>();
                    UIManager.Open<PopupCharacterStatusUp>();
                    break;
            }
            Pass(1);
        }

        void Begin()
        {
            // Makes one small change that is never confirmed. Some cases press real cards or
            // buttons, while buying, selling and growth call the window's own methods or callbacks
            // directly.
            switch (window)
            {
                case "enchanting":
                    Press(Card(axe!.mId));
                    Pass(0.3f);
                    break;
                case "crafting": Click("btn_canCountMax"); break;
                case "warehouse": Click("obj_storage/CardItem00"); break;
                case "pets": Click("btn_auto"); break;
                case "buying":
                    var offer = UIManager.Find<WindowNpcShop>()!.GetListCardNpcShop(Helmet)!;
                    offer.EventSelect!(offer);
                    break;
                case "selling": UIManager.Find<WindowNpcShopSell>()!.AddItem(Held(axe)); break;
                case "auction":
                    // The tab must change before the card is looked up, because Card accepts only
                    // cards that are active in the hierarchy.
                    Click("btn_tab_sell_inven_4");
                    Press(Card(scrolls!.mId));
                    break;
                case "guild":
                    UIManager.Find<WindowGuildCreate>()!.GetUIEventObjectMust<InputField>("obj_inputguiildname").Value = "Dawn";
                    Click("ListCardGuildEmblem02");
                    break;
                case "growth": UIManager.Find<PopupCharacterStatusUp>()!.OnChangeStat(0, isUp: true, isMax: true); break;
            }
            Frames(3);
        }

        // Reads the traces that Begin leaves. Where several are joined by "or", as in warehouse
        // and guild, one is enough for true, so a false result proves that all of them are gone.
        // DefaultSelectItem and StorageTab are static and outlive a window object, so they need
        // resetting on their own. For crafting, "1" is the untouched count. The last arm serves
        // growth.
        bool IsBegun() => window switch
        {
            "enchanting" => WindowEnchant.DefaultSelectItem is not null,
            "crafting" => UIManager.Find<WindowCraft>()!.GetLabel("lbl_canCount") != "1",
            "warehouse" => WindowStorage.StorageTab != WindowStorage.eStorageTab.None || UIManager.Find<WindowStorage>()!.GetVisible("obj_itemSelect_r")
                || UIManager.Find<WindowStorage>()!.Object.AllInChildren<CardItem>().Any(static card => card.IsCheck()),
            "pets" => UIManager.Find<WindowPet>()!.GetVisible("btn_mix"),
            "buying" => UIManager.Find<WindowNpcShop>()!.GetLabel("lbl_totalBuyPrice") != "0",
            "selling" => !UIManager.Find<WindowNpcShopSell>()!.GetVisible("obj_empty"),
            "auction" => UIManager.Find<WindowAuction>()!.SelectedItem_SellRegist is not null,
            "guild" => UIManager.Find<WindowGuildCreate>()!.GetUIEventObjectMust<InputField>("obj_inputguiildname").Value.Length > 0 || UIManager.Find<WindowGuildCreate>()!.GetVisible("tex_emblemBg_selected"),
            _ => UIManager.Find<PopupCharacterStatusUp>()!.GetUsedGP() > 0,
        };

        void Close()
        {
            // Growth has two popups open, so the path names the one whose button is meant. The
            // other windows are closed from the shared top bar.
            if (window == "growth")
                Click("PopupCharacterStatusUp/btn_close");
            else
                Click("PopupTopbar/btn_close");
            Pass(0.5f);
        }

        // Matches by mId, the ID of one particular item, and throws if no active card shows it.
        static SceneObject Card(int mId) => UI.GetUIList().OfType<CardItem2>().First(card => card.Object.ActiveInHierarchy && card.item?.mId == mId).Object;
    }
}
