using Engine;
using VYRShareLib;
using static VYRShareLib.eGuildMemberPosition;

namespace VYRClient;

/// <summary>Shows a manor's tax. The owner guild's master can change the rate and pay out the gold.</summary>
public class PopupManorTaxInfo : UIPopup1
{
    const string BtnChangeTaxUIEventKey = "btn_change_tax", BtnDevisionTaxUIEventKey = "btn_devision_tax", BtnPaymentTaxUIEventKey = "btn_payment_tax";
    const double _possibleTaxPaymentHourAfterTakenManor = 24;

    readonly Dictionary<eGuildMemberPosition, int> _taxPercentForDistributionDic = new() { [Master] = 0, [ViceMaster] = 0, [Manager] = 0, [Member] = 0 };
    int _npcZID;
    float _taxPercent;
    long _remainTax;
    /// <summary>Whether the tax's distribution among the guild positions is set.</summary>
    bool _isSettedPaymentTax;

    /// <summary>Id of the manor in the last request. An <see cref="SC_Manor_Tax_Info"/> about another manor is ignored.</summary>
    public static int RequestManorTaxInfoManorID { get; set; } = -1;

    public static int RequestManorTaxInfoNpcZID { get; set; } = -1;

    public int manorID { get; private set; }

    public void SetFrom(int manorID, int npcZID, float taxPercent, long remainTax, List<ManorTaxDistribution> taxDistributions, bool isSettedPaymentTax)
    {
        this.manorID = manorID;
        _npcZID = npcZID;
        _isSettedPaymentTax = isSettedPaymentTax;
        UpdateTaxPercent(taxPercent);
        ShowRemainingTax(remainTax);
        // True for the master of a guild that owns any manor. The server rejects changes to other manors.
        var isOwnersMaster = ManorManager.instance.GetMyOwnManorData() is not null && GuildManager.instance.IsMaster();
        SetVisible(BtnChangeTaxUIEventKey, isOwnersMaster);
        SetVisible(BtnDevisionTaxUIEventKey, isOwnersMaster);
        SetVisible(BtnPaymentTaxUIEventKey, isOwnersMaster);
        UpdateDistribution(taxDistributions);
        SetLabel("label_info", Localization.Format("UI_ManorTax_InfoMsg", ManorManager.instance.GetManorName(manorID)));
        GuildManager.RequestUpdateGuildMemberList();
    }

    public void UpdateTaxPercent(float taxPercent)
    {
        _taxPercent = taxPercent;
        SetLabel("label_tax_percent", FormattableString.Invariant($"{taxPercent}%"));
    }

    public void OnDidDivideTax(long accumGold) => ShowRemainingTax(accumGold);

    public void OnDidSetTaxDistribution(List<ManorTaxDistribution> taxDistributions)
    {
        _isSettedPaymentTax = true;
        UpdateDistribution(taxDistributions);
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);
    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close" or "btn_cancel": Close(); break;
            case BtnChangeTaxUIEventKey: ChangeRate(); break;
            case BtnDevisionTaxUIEventKey: ChangeDistribution(); break;
            case BtnPaymentTaxUIEventKey: Pay(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        UpdateTaxPercent(0);
        ShowRemainingTax(0);
    }

    void ShowRemainingTax(long gold)
    {
        _remainTax = gold;
        SetLabel("label_remain_tax", gold.ToStringCurrency());
    }

    void UpdateDistribution(List<ManorTaxDistribution> taxDistributions)
    {
        foreach (var position in _taxPercentForDistributionDic.Keys)
            _taxPercentForDistributionDic[position] = taxDistributions.FindLast(part => part.position == position)?.rate ?? 0;
    }

    void ChangeRate()
    {
        if (UIManager.Open<PopupManorItemDevide>() is { } popup)
            popup.SetFrom(manorID, (int)_taxPercent);
    }

    void ChangeDistribution()
    {
        var percents = _taxPercentForDistributionDic;
        if (UIManager.Open<PopupManorTaxDistribution>() is { } popup)
            popup.SetFrom(manorID, _npcZID, percents[Master], percents[ViceMaster], percents[Manager], percents[Member]);
    }

    void Pay()
    {
        var guilds = GuildManager.instance;
        var paidPositions = _taxPercentForDistributionDic.Where(part => part.Value > 0).Select(part => part.Key);
        var memberCounts = paidPositions.Select(position => guilds.GetMemberCount((int)position)).ToList();
        var hasEmptyPosition = memberCounts.Contains(0);
        var reason = ReasonNotToPay(guilds.MyGuild?.manorInfo, hasEmptyPosition);
        if (reason is not null)
        {
            Toast.Say(reason);
            return;
        }
        var paidMembers = memberCounts.Sum();
        PopUpMessageBox.ShowPaymentManorTax(paidMembers, guilds.MyGuildMemberList.Count - paidMembers, (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Ok)
                ZonePacketHandler.RequestManorTaxDivide(manorID);
        });
    }

    /// <summary>Returns the text key of an error, or null if the tax can be paid out.</summary>
    /// <param name="owned">the manor that the player's guild owns</param>
    /// <param name="hasEmptyPosition">whether a guild position without members would get a part of the tax</param>
    string? ReasonNotToPay(Manor? owned, bool hasEmptyPosition)
    {
        var hasDistribution = _isSettedPaymentTax;
        if (!hasDistribution)
            return "UI_GuildBattle_DistributionTax";
        if (_remainTax == 0)
            return "UI_ManorTax_ErrorMsg";
        if (owned is not null && GameManager.Instance.GetPassClientTimeSpan(owned.takeDate).TotalHours < _possibleTaxPaymentHourAfterTakenManor)
            return "UI_ManorTax_PayInfoMsg";
        return hasEmptyPosition ? "UI_Manor_TaxInfo_ErrorMsg" : null;
    }
}
