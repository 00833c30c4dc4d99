/*
 * Covers what an owning guild does with its manor: setting the tax, sharing it out by rank, paying
 * it, and giving the manor up. The tax tests begin with OpenLedger, which grants the manor with
 * 1000 gold a little less than a day ago and opens the reeve's window inside. Sliders are then set
 * by rank, and the labels or toasts are compared.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ManorOwnerTests : ManorGame
{
    static readonly string[] Positions = ["guildMaster", "subGuildMaster", "executive", "member"];

    static string Shares => string.Join(' ', Positions.Select(position => TextOf("label_taxPercent_" + position)));

    [Fact]
    public void The_manor_owner_sets_the_tax_and_pays_it_out_after_a_day()
    {
        OpenLedger();
        Assert.True(Shows("state_owner"));
        Assert.True(UIManager.IsShown<WidgetHudDungeon>());
        Click("btn_change_tax");
        Click("btn_right");
        Click("PopupManorItemDevide/btn_ok");
        Frames(4);
        Assert.Equal(("6%", 6), (TextOf("label_tax_percent"), Stage.Manor.TaxRate));

        AssertPayingRefused("UI_GuildBattle_DistributionTax");
        Click("btn_devision_tax");
        Drag("guildMaster", 53);
        Click("btn_apply");
        AssertToast("UI_GuildBattle_Distribution100");
        Drag("member", 47);
        Click("btn_apply");
        AssertPayingRefused("UI_ManorTax_PayInfoMsg");
        // Granting again with a full 24 hours removes the waiting time, so the next obstacle
        // shows: 47 percent belong to ordinary members and the guild has none until Petra joins.
        Stage.GrantManor("Lions", 1000, hours: 24);
        AssertPayingRefused("UI_Manor_TaxInfo_ErrorMsg");

        Stage.GuildMate("Petra");
        PassSeconds(2);
        Click("btn_payment_tax");
        Confirm();
        Assert.Equal("0", TextOf("label_remain_tax"));
        // 53 percent of 1000 gold are 530 for the guild master.
        Assert.Equal(530, Player.Character.Letters.Single(letter => letter.SubType == eMailSubType.ManorTax).Attachments[0].count);
        AssertPayingRefused("UI_ManorTax_ErrorMsg");

        void AssertPayingRefused(string reason)
        {
            Click("btn_payment_tax");
            AssertToast(reason);
        }
    }

    [Fact]
    public void A_growing_tax_share_reduces_the_first_unlocked_share()
    {
        OpenLedger();
        Click("btn_devision_tax");
        Array.ForEach(Positions, position => Drag(position, 25));
        // The shares stood at 25 each. 15 more for the master come off the next unlocked rank, so
        // 25 becomes 10.
        Drag("guildMaster", 40);
        Assert.Equal("40 10 25 25", Shares);
        Click("checkBox_taxPercent_subGuildMaster");
        // With the second rank locked at 10, the 30 extra points take all 25 from the executives
        // and 5 from the members.
        Drag("guildMaster", 70);
        Assert.Equal("70 10 0 20", Shares);
        Click("checkBox_taxPercent_guildMaster");
        // 70 and 10 are locked, so the executives stop at 20 instead of 90 and the members drop to
        // 0.
        Drag("executive", 90);
        Assert.Equal("70 10 20 0", Shares);
        Assert.False(ScreenQuery.CanBePressed(ScreenQuery.Objects("slider_taxRate_guildMaster")[0]));
    }

    [Fact]
    public void Giving_up_a_manor_moves_the_player_out_of_it()
    {
        EnterVillage();
        Stage.GrantManor("Lions");
        GoIn();
        OpenPage(default);
        Click(WindowGuildManage.BtnManorGiveUpUIEventKey);
        Click("btn_ok2");
        AwaitZone(Village);
        Assert.Null(Manors.GetMyOwnManorData());
        Assert.Equal((0, 0), (Stage.Manor.OwnerId, Me.GetCharacterAi().character.manorIdForTitle));
    }

    [Fact]
    public void The_steward_shows_a_manor_that_was_given_up_as_free()
    {
        EnterVillage();
        Stage.GrantManor("Lions");
        TalkTo(Steward);
        Click("btn_manorBattleGiveUp");
        Click("btn_ok2");
        Frames(8);
        Assert.DoesNotContain("Lions", TextOf("battleGuildInfo_guildName_blue"));
        Assert.True(Shows("btn_manorBattleRequest"));
        Assert.True(Shows("btn_deliver"));
    }

    static void Drag(string position, int percent) => ScreenQuery.Objects("slider_taxRate_" + position)[0].GetComponent<Slider>()!.Value = percent / 100f;

    void OpenLedger()
    {
        EnterVillage();
        Stage.GrantManor("Lions", 1000, hours: 23.9f);
        GoIn();
        TalkTo(Reeve);
    }
}
