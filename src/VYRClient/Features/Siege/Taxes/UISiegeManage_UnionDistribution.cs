/*
 * Lets the master of the castle's owner guild split the castle's tax among that guild and its
 * allies. Masters of allied guilds can open the page and see the shares, but MayDecide keeps the
 * toggles and the apply button from them. Unlike the member page, it starts with the first
 * toggle's rule selected, because _selectedDistribution keeps its default of 0, so CanDistApply
 * need not check for a selection.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The distribution of the castle's tax among the owner guild and its allies.</summary>
public class UISiegeManage_UnionDistribution : SiegeTaxTab
{
    /// <summary>
    /// Adds 1 for the owner guild, which is not in OwnerGuildRelations: two allies give 3 cards.
    /// </summary>
    public static int TotalGuildCount => Sieges.OwnerGuildRelations.Count + 1;

    protected override Layout Keys { get; } = new("obj_uniondisobj", "obj_uniondislock", "lbl_lockunion", "UI_Siege_Castle_not_use_msg3",
        "btn_applyDistributionUnion", "grid_statuslistunion", "btn_distributionunion_tab", Sums: "Union");

    protected override bool MayDecide => IsOwnersMaster;
    protected override int Receivers => TotalGuildCount;

    public override bool GetEnableUIContodion() => base.GetEnableUIContodion() && Sieges.IsGuildMaster;

    public override void SetTaxDistributeList()
    {
        FillReuseGrid<CardSiegeAllianceTaxStatus>(_gridGuildDistribution, static () => TotalGuildCount,
            card => card.EventUpdateData = OnUpdateTaxData);
        RefreshTaxList();
    }

    /// <summary>Shows a guild on its card. The owner guild is first.</summary>
    public void OnUpdateTaxData(CardSiegeAllianceTaxStatus card, int index)
    {
        // Card 0 shows the owner and card 2 the ally at index 1. An index past the last ally
        // redraws the card with its previous data.
        var owner = Sieges.MyOwnerGuildInfo;
        if (index == 0)
            card.SetDataInfo(owner.id, owner.name, owner.masterName, owner.castleTaxAccumDistCash, owner.castleTaxAccumDistGold, _selectedDistribution);
        else if (Sieges.OwnerGuildRelations.ElementAtOrDefault(index - 1) is { } ally)
            card.SetDataInfo(ally.guildID, ally.name, ally.guildMasterName, ally.distributionCash, ally.distributionGold, _selectedDistribution);
        card.Refresh();
    }

    public override void SetTaxStatus()
    {
        if (OurCastle is { } castle)
            ShowSums(castle.accumCash, castle.accumGold);
    }

    public override long GetTotalTax(bool isGold) => isGold
        ? Sieges.MyOwnerGuildInfo.castleTaxAccumDistGold + Sieges.OwnerGuildRelations.BoundedSum(ally => ally.distributionGold)
        : Sieges.MyOwnerGuildInfo.castleTaxAccumDistCash + Sieges.OwnerGuildRelations.BoundedSum(ally => ally.distributionCash);

    public override bool CanDistApply(bool showMessage)
    {
        if (!MayDecide)
            return false;
        // An unknown castle counts as one without tax, and either currency alone is enough.
        var hasTax = OurCastle is { } castle && Math.Max(castle.accumCash, castle.accumGold) > 0;
        return hasTax || Refuse(showMessage, NoTaxKey);
    }

    public override void OnChangeTab(eSiegeDistType type)
    {
        // Ignores the toggle that is switched off, so the last selected rule stays in place.
        if (!_toggle_Distribution[(int)type].Value)
            return;
        _selectedDistribution = type;
        Refresh();
    }

    protected override void OnClick(string key)
    {
        if (key == Keys.Apply && CanDistApply(showMessage: true))
            ZonePacketHandler.Send_CS_SIEGE_GUILD_ALLIANCE_DIST_ACCEPT(Sieges.GetMyGuildID(), _selectedDistribution);
    }

    /// <summary>
    /// True means that the cooldown has just started, and the base Refresh then leaves the lists
    /// and sums for a later call.
    /// </summary>
    protected override bool RequestData() => ZonePacketHandler.Send_CS_SIEGE_GUILD_ALLIANCE_DIST_LIST();
}
