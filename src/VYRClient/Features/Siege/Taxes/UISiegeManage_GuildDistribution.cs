/*
 * Lets a guild master choose how the guild's tax is split among the members, and lets the owner
 * guild's master change the castle's tax rate. The inherited Refresh asks for data first and stops
 * if a request went out; a later Refresh during the cooldown fills the page from GuildManager and
 * SiegeManager. The toggles only change _selectedDistribution and refresh the page, and the cards
 * show the shares for that rule. The apply button sends the rule once CanDistApply agrees.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castle's tax rate, and the distribution of the guild's tax among its members.</summary>
public class UISiegeManage_GuildDistribution : SiegeTaxTab
{
    const int HighestRate = 5;
    /// <summary>
    /// Max equals the number of toggles, so it is one past the last toggle's index and matches none
    /// of them.
    /// </summary>
    const eSiegeDistType NoSelection = eSiegeDistType.Max;

    long _totalConstribution;

    public UISiegeManage_GuildDistribution() => _selectedDistribution = NoSelection;

    /// <summary>
    /// Counts 1 without a guild, so that SetButtonAttr does not enable the toggles after the first.
    /// </summary>
    public static int TotalGuildMemberCount => Guilds.MyGuild?.memberCount ?? 1;

    protected override Layout Keys { get; } = new("obj_guilddisobj", "obj_guilddislock", "lbl_lockdistribution", "UI_Siege_Castle_not_use_msg2",
        "btn_applyDistribution", "grid_statuslist", "btn_distribution_tab", Sums: "");

    protected override bool MayDecide => Sieges.IsGuildMaster && (Sieges.IsSiegeOwnerOrAllience || HoldsTax);
    protected override int Receivers => TotalGuildMemberCount;

    /// <summary>
    /// Takes the larger amount, so one currency is enough: 0 gold and 30 cash give true.
    /// </summary>
    static bool HoldsTax => Guilds.MyGuild is { } guild && Math.Max(guild.castleTaxGold, guild.castleTaxCash) > 0;
    static Dictionary<string, GuildMember>.ValueCollection Members => Guilds.MyGuildMemberList.Values;
    static Castle? MyCastle => Sieges.GetCastleInfo(Sieges.MyCastleID);

    public static int GetGuildMemberCount() => Members.Count;

    /// <summary>
    /// False for the current rate, which is also the popup's default, so confirming the popup
    /// without a change sends nothing.
    /// </summary>
    public static bool CanChangeTaxApply(int rate) => MyCastle is { } castle && castle.taxRate != rate;

    public static void SendChangeTax(PopupCurrency.ePopupResult result, int rate)
    {
        // Checks the rate again, because the castle or its rate can change while the popup is
        // open.
        if (result == PopupCurrency.ePopupResult.Ok && CanChangeTaxApply(rate))
            ZonePacketHandler.Send_CS_SIEGE_CHANGE_TAX(rate);
    }

    /// <summary>Whether the page can be used. A guild without a castle may still hold tax.</summary>
    public override bool GetEnableUIContodion() => base.GetEnableUIContodion() || (HoldsTax && !Sieges.IsBesieged(Sieges.OurCastleID));

    public override void Refresh()
    {
        base.Refresh();
        var isEnabled = GetEnableUIContodion();
        // Requests the guild info if the page is locked, because newly received tax unlocks it.
        if (!isEnabled && Guilds.MyGuild is not null)
            RequestData();
    }

    public override void SetTaxDistributeList()
    {
        // Must come before the grid is filled, because OnUpdateTaxData passes this sum to the
        // cards.
        _totalConstribution = Members.BoundedSum(member => member.weekContribute);
        FillReuseGrid<CardSiegeTaxStatus>(_gridGuildDistribution, GetGuildMemberCount, card => card.EventUpdateData = OnUpdateTaxData);
        RefreshTaxList();
    }

    public void OnUpdateTaxData(CardSiegeTaxStatus card, int index)
    {
        // Leaves the card as it is if the index is past the end of the member list.
        if (Members.ElementAtOrDefault(index) is not { } member)
            return;
        card.SetDataInfo(member, _selectedDistribution, _totalConstribution);
        card.Refresh();
    }

    public override void SetTaxStatus()
    {
        if (OurCastle is { } castle)
            Host.SetLabel("lbl_currenttaxrate", $"{castle.taxRate}%");
        if (Guilds.MyGuild is { } guild)
            ShowSums(guild.castleTaxCash, guild.castleTaxGold);
    }

    public override long GetTotalTax(bool isGold) => Members.BoundedSum(member => isGold ? member.accumDistGold : member.accumDistCash);

    public override void SetButtonAttr()
    {
        base.SetButtonAttr();
        Host.SetVisible("btn_changetax", IsOwnersMaster);
    }

    public override bool CanDistApply(bool showMessage)
    {
        if (!MayDecide)
            return false;
        if (!HoldsTax)
            return Refuse(showMessage, NoTaxKey);
        var hasSelection = _selectedDistribution != NoSelection;
        return hasSelection || Refuse(showMessage, "UI_Siege_Castle_reward_share_select_type");
    }

    public override void OnChangeTab(eSiegeDistType type)
    {
        // Handles both events of a switch in either order. From toggle 0 to 1, if 1 reports first,
        // the selection becomes 1 and the event of 0 changes nothing; if 0 reports first, the
        // selection becomes Max and then 1.
        if (_toggle_Distribution[(int)type].Value)
            _selectedDistribution = type;
        else if (_selectedDistribution == type)
            _selectedDistribution = NoSelection;
        Refresh();
    }

    protected override void OnClick(string key)
    {
        if (key == "btn_changetax" && MyCastle is { } castle)
        {
            // Asks for the new tax rate. With bRate, the popup takes a percentage instead of gold.
            PopupCurrency.Show(Localization.Get("UI_Siege_Castle_tex_rate_change_name"), eCurrencyType.Gold, static (result, _, rate) => SendChangeTax(result, rate),
                Localization.Get("UI_Siege_Castle_tex_rate_change_apply"), Localization.Get("UI_Siege_Castle_tex_rate_change_cancel"), maxCount: HighestRate, defaultCount: castle.taxRate, bRate: true);
        }
        else if (key == Keys.Apply && CanDistApply(showMessage: true))
        {
            ZonePacketHandler.Send_CS_SIEGE_GUILD_MEMBER_DIST_APPLY(Sieges.GetMyGuildID(), _selectedDistribution);
        }
    }

    protected override bool RequestData()
    {
        // During the cooldown this is false, and the base Refresh then draws the page from the
        // data at hand. The member list shares this cooldown.
        var isRequested = ZonePacketHandler.Send_CS_SIEGE_GUILD_DISTINFO_LIST(bForce: false);
        if (!isRequested)
            return false;
        // Requests the member list, which may be missing or have last week's contributions.
        ZonePacketHandler.SendGetGuildMemberList();
        return true;
    }
}
