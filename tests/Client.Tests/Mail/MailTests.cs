/*
 * Tests the mailbox by putting letters into a player's account on the local server, working the
 * mailbox window through clicks, and comparing what the client lists with what the server holds. A
 * test enters the game first, mails its letters and then calls Open, which waits for the list. The
 * client's side is read from the shared MailManager and the server's side from
 * Player.Character.Letters. Letters are addressed by numbers that follow the order of mailing,
 * starting at 1.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class MailTests : MarketGame
{
    static MailManager Mailbox => MailManager.Instance;

    [Fact]
    public void A_new_account_gets_one_welcome_mail()
    {
        // Set before entering, because the welcome letter is made for the new account.
        Servers.Options.WelcomeGems = 500;
        Enter();
        Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Mail));
        Open();
        // The letter also names the coupon's code and the button to redeem it.
        Assert.Contains(Servers.Options.Coupons[0].Code, Localization.Get("Mail_Welcome_Text"));
        Assert.Contains(Localization.Get("UI_Option_Coupon")!, Localization.Get("Mail_Welcome_Text"));

        Click("btn_receiveItemall");
        Frames(3);

        Assert.Equal(500, Account.GetCash());
        Stage.Run(() => Servers.Options.WelcomeGems = 500);
        // The same account logs in a second time. The list must be empty: the first letter left it
        // when its gems were taken, and no second one may come.
        LogInAnew();
        Assert.Empty(Player.Character.Letters);
    }

    [Fact]
    public void Guild_contribution_stays_in_the_mailbox_of_a_player_without_a_guild()
    {
        const int contribution = 5;
        Enter();
        Stage.Mail(contribution, 1000);
        Stage.Mail(Gold, 70);
        Open();
        Click("btn_receiveItemall");
        Frames(3);
        AssertToast("Result_NoGuildJoined");
        // Taking everything is not all or nothing: the 70 gold arrive, and only the contribution
        // stays behind.
        Assert.Equal((70, 1), (Mine.gold, Mailbox.GetMailCount()));

        Click("PopupMailResult/btn_ok");
        Stage.FillBag();
        Stage.Mail(Axe);
        Stage.Mail(Gold, 30);
        Mailbox.GetMailListToServer();
        Pass(0.6f);
        // Selects the third and fourth letters, the axe and the 30 gold. The axe finds no room in
        // the full bag but gold needs none, so the hero ends with 70 + 30 = 100 gold and two
        // letters, the contribution and the axe.
        Mailbox.SetSelectMailData(3);
        Mailbox.SetSelectMailData(4);
        Click("btn_selectReceive");
        Frames(3);
        AssertToast("UIInventoryLack");
        Assert.Equal((100, 2), (Mine.gold, Mailbox.GetMailCount()));
    }

    [Fact]
    public void Switching_mailbox_tabs_lists_new_letters()
    {
        Enter();
        Stage.Mail(Gold, 70);
        Open();
        Stage.Mail(Gold, 30);
        Frames(5);
        // The open window does not fetch the second letter by itself; changing the tab does.
        Assert.Equal(1, Mailbox.GetMailCount());
        PopupMenuSide.ChangeTab(1);
        Frames(5);
        Assert.Equal(2, Mailbox.GetMailCount());
    }

    [Fact]
    public void Mail_attachments_that_do_not_fit_into_the_bag_stay_in_the_mailbox()
    {
        Enter();
        // With one free place the axe fits and the two staffs do not, while gold takes no place at
        // all.
        Stage.FillBag(free: 1);
        Stage.Mail(Axe);
        Stage.Mail(Staff, 2);
        Stage.Mail(Gold, 70);
        Open();

        Click("btn_receiveItemall");
        Frames(3);
        Assert.Equal((70, 1), (Mine.gold, Bags.GetBackpackItemCount(Axe)));
        var left = Assert.Single(Mailbox.GetMapMailList());
        Assert.Equal(Staff, left.attachedItemId);

        Click("PopupMailResult/btn_ok");
        Seconds(1);
        Click("btn_receiveItemall");
        AssertToast("UIInventoryLack");
        // Sent past the window, so the server's own check answers. The id is given twice to show
        // that a repeated letter gets through no more than a single one.
        AssertRefused(new CS_MailRecvItems { idList = [left.idx, left.idx] }, eCommonResult.NotEnoughSpaceBackpack);
        // A letter whose goods were not taken must survive a request to delete it, on both sides.
        Send(new CS_MailDelete { deleteList = [left.idx] });
        Assert.Equal((1, 1), (Mailbox.GetMailCount(), Player.Character.Letters.Count));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Only_mail_with_event_gifts_expires_within_a_year()
    {
        Enter();
        Stage.Run(() =>
        {
            foreach (var kind in ServerTables.All.loaderMailSystem._mailSystemDataDict!.Values)
                MailSender.Send(Stage.Server, Player.Character, kind, [ItemStacks.Of(Potion, 1)]);
        });
        // The limit of 360 days lies just under a year. The comparison also demands that the table
        // holds exactly one kind of letter that runs out before it.
        var inAYear = Servers.Clock.LocalNow.AddDays(360);
        Assert.Equal([eMailSubType.MassiveMailEvent], Player.Character.Letters.Where(letter => letter.Expires < inAYear).Select(static letter => letter.SubType));
    }

    [Fact]
    public void A_reopened_mailbox_lists_new_mail_and_drops_expired_mail()
    {
        Enter();
        Stage.Mail(Potion, 1, (int)eMailSubType.MassiveMailEvent);
        var window = Open();
        Click("btn_checkoff");
        window.Hide();
        Advance(TimeSpan.FromDays(31));
        Stage.Mail(Ore, 3);
        // Forgets the packets sent so far, so that the count below covers only the reopening.
        Pipe.Forget();

        Open();

        Assert.Single(Sent<CS_MailList>());
        Assert.Equal(Ore, Assert.Single(Mailbox.GetMapMailList()).attachedItemId);
        Assert.False(Mailbox.IsSelectedMail());
    }

    [Fact]
    public void After_two_months_only_event_gifts_have_expired_from_the_mailbox()
    {
        Enter();
        Stage.FillBag();
        // The bag is already full, so this axe goes to the mailbox, which is why it is expected
        // below beside the gold.
        Stage.Give(Axe);
        Stage.Mail(Gold, 5000, (int)eMailSubType.SiegeWarfareBidding);
        Stage.Mail(Potion, 1, (int)eMailSubType.MassiveMailEvent);
        Advance(TimeSpan.FromDays(60));

        Open();

        Assert.Equal([Gold, Axe], Mailbox.GetMapMailList().Select(static letter => letter.attachedItemId).Order());
    }

    /// <summary>
    /// Only the third case is translated: the text before the first bar is a known key of a system
    /// letter, and Rogue and 50 fill its places. A user's letter stays as written even if it
    /// matches a key, and so does a system letter whose key is unknown.
    /// </summary>
    [Theory]
    [InlineData(eMailType.User, eMailSubType.Default, "UIConfirm", "UIConfirm")]
    [InlineData(eMailType.User, eMailSubType.Default, "[url=x]a[/url]", "[url=x]a[/url]")]
    [InlineData(eMailType.System, eMailSubType.PKReward, "Mail_PKReward_Text_Detailed|Rogue|50", "You receive 50 gold for defeating Rogue.")]
    [InlineData(eMailType.System, eMailSubType.PKItemReward, "short|Rogue|50", "short|Rogue|50")]
    [InlineData(eMailType.System, eMailSubType.EpicQuest, "key|nothing", "key|nothing")]
    public void Text_keys_are_resolved_only_in_valid_system_mail(eMailType type, eMailSubType kind, string message, string shown)
    {
        Enter();
        Localization.Language = "English";
        Stage.Run(() => MailSender.Deliver(Stage.Server, Player.Character,
            new Letter { Type = type, SubType = kind, Title = "Greeting", Message = message, Expires = DateTime.Now.AddYears(9) }));
        var window = Open();

        ClickText("Greeting");
        Frames(3);

        // Strip takes out working markup, so the link tag of the second case is still there only
        // if the client shows it as plain text.
        Assert.Equal((shown, "Greeting"),
            (Markup.Strip(window.GetLabel("lbl_contents")!).Replace("\u200B", "", StringComparison.Ordinal), window.GetLabel("lbl_title")));
        Assert.True(Player.Character.Letters[0].IsRead);
    }

    [Fact]
    public void The_mail_list_is_requested_only_once_at_a_time()
    {
        Enter();
        Stage.Mail(Potion);
        Mailbox.GetMailListToServer();
        // Comes while the first request is still unanswered, so it must not send another packet.
        Mailbox.GetMailListToServer();
        Frames(3);
        Assert.Single(Sent<CS_MailList>());

        ZonePacketHandler.ClearMyData();

        Assert.Equal(0, Mailbox.GetMailCount());
    }

    [Fact]
    public void Taking_the_item_of_the_open_letter_clears_the_mail_selection()
    {
        Enter();
        Stage.Mail(Gold, 70);
        Stage.Mail(Ore);
        Open();
        // Letter 1 is ticked while letter 2 is open. Taking the ore of letter 2 must leave the
        // gold of letter 1 alone and still clear its tick.
        Mailbox.SetSelectMailData(1);
        Mailbox.GetMailDetailtoServerByIndex(2);
        Pass(0.6f);

        Click("btn_receiveitem");
        Pass(0.6f);
        Assert.Equal((1, 0L, 0), (Bags.GetBackpackItemCount(Ore), Mine.gold, Mailbox.listSelectMailIdx.Count));
        Assert.False(Scenes.FindAll<ListCardMail>().Single(static card => card.MAIL?.idx == 1).Checked);
    }

    [Fact]
    public void The_confirmation_shows_the_selected_purchase_instead_of_the_open_letter()
    {
        Enter();
        Stage.Mail(Axe, 1, (int)eMailSubType.BM);
        Stage.Mail(Ore, 1, (int)eMailSubType.BMBonus);
        Open();
        Click("CardMenuSide01/btn_tab");
        ClickText("Mail_BM_Title");
        // Ticks the ore while the axe's letter is open, so the confirmation has two items it could
        // show.
        Mailbox.SetSelectMailData(2);

        Click("btn_selectReceive");
        Assert.Equal(ItemUtil.GetItemName(Ore), UIManager.Find<PopupResultConfirm>()!.GetLabel("lbl_itemName"));
        Click("PopupResultConfirm/btn_ok");
        Frames(3);

        Assert.Equal((1, 0), (Bags.GetBackpackItemCount(Ore), Bags.GetBackpackItemCount(Axe)));
    }

    WindowMailBox Open()
    {
        var window = UIManager.Open<WindowMailBox>()!;
        // Gives the requested list time to arrive; callers read the mailbox right after this
        // method returns.
        Pass(0.6f);
        return window;
    }
}
