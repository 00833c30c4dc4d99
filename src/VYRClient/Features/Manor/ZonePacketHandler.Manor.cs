/*
 * Sends the requests about a manor's owner, deliveries and taxes, and applies the replies. The
 * request methods first store in static fields what the reply handlers need later, such as the NPC
 * and the mode, and then send the packet. The reply about a manor goes to ManorManager and
 * GuildManager first and then to the steward's popup, whose update methods receive no data from
 * here. Replies to tax changes only update a tax popup that is still shown.
 */
using VYRShareLib;

namespace VYRClient;

// Messages about the manors' owners, deliveries and taxes.
public partial class ZonePacketHandler
{
    public enum ManorInfoRequestMode
    {
        /// <summary>The reply updates the steward's popup, and opens the popup if it is closed.</summary>
        Default,

        /// <summary>Used for polling while the steward's popup is open. The reply does not open the popup.</summary>
        ManorBattleInfo,
    }

    /// <summary>Value of <see cref="Manor.battleState"/> while the points for delivered goods are hidden.</summary>
    const short ManorBlindState = 2;

    /// <summary>Mode of the last request. Applies to each reply, because replies contain no mode.</summary>
    static ManorInfoRequestMode _manorInfoRequestMode;

    /// <summary>
    /// The mode and the NPC are stored before sending, because the reply handler reads both. A
    /// later request overwrites them.
    /// </summary>
    public static void RequestManorInfoToServerAndShowUI(int manorID, int npcZID, ManorInfoRequestMode manorInfoRequestMode)
    {
        _manorInfoRequestMode = manorInfoRequestMode;
        PopupManorManager.RequestManorInfoNpcZID = npcZID;
        NetworkManager.Instance.SendPacket(new CS_Manor_Info { manorId = manorID });
    }

    /// <summary>
    /// The stored manor id also serves as a filter: PROCESS_SC_MANOR_TAX_INFO drops a reply about
    /// another manor.
    /// </summary>
    public static void RequestManorTaxInfoToServerAndShowUI(int manorID, int npcZID)
    {
        PopupManorTaxInfo.RequestManorTaxInfoManorID = manorID;
        PopupManorTaxInfo.RequestManorTaxInfoNpcZID = npcZID;
        NetworkManager.Instance.SendPacket(new CS_Manor_Tax_Info { manorId = manorID });
    }

    /// <summary>
    /// Changes nothing on screen. The popup shows the new rate only when the server has confirmed
    /// it, in Process_SC_Manor_Tax_Rate.
    /// </summary>
    public static void RequestManorTaxRate(int manorID, int taxRate) =>
        NetworkManager.Instance.SendPacket(new CS_Manor_Tax_Rate { manorId = manorID, taxRate = taxRate });

    public static void RequestManorTaxDistributionRate(int manorID, List<ManorTaxDistribution> rates) =>
        NetworkManager.Instance.SendPacket(new CS_Manor_Tax_DistributionRate { manorId = manorID, taxRateList = rates });

    public static void RequestManorTaxDivide(int manorID) => NetworkManager.Instance.SendPacket(new CS_Manor_Tax_Divide { manorId = manorID });

    /// <summary>
    /// Reads manorInfo before it looks at the result, so the server must fill it in failed replies
    /// too.
    /// </summary>
    [Packet(11031, typeof(SC_Manor_Info))]
    public void Process_SC_MANOR_OWNER_INFO(IPacket packet)
    {
        var recv = (SC_Manor_Info)packet;
        var manors = ManorManager.instance;
        var manor = recv.manorInfo;
        var popup = PopupManorManager.GetShowingUI();
        // Done for each result, so the hidden state of the points follows even a reply that
        // failed.
        manors.UpdateDeliverGoodsBlindTime(isBlind: manor.battleState == ManorBlindState);
        // Tested before Succeeded, because a manor without an owner is a normal answer here: the
        // owner is cleared with null, while the accumulated gold is still taken over.
        if (recv.result == eCommonResult.NoManorOwnerInfo)
        {
            manors.OnManorOwnerInfo(manor.manorId, manor.accumGold, manorInfo: null);
            if (popup != null)
            {
                popup.UpdateManorOwnerInfo();
                popup.UpdateManorAccumGold();
            }
        }
        else if (Succeeded(recv))
        {
            ApplyManorInfo(recv, popup);
        }
        else if (popup != null)
        {
            // A failed reply ends the polling of the open popup.
            popup.StopPolling();
        }

        // Opens the popup after a Default request, even if it failed, to show the known data.
        var opensPopup = popup == null && recv.isRequest && _manorInfoRequestMode == ManorInfoRequestMode.Default;
        // By now the managers hold the data of a usable reply. A message that answers no request,
        // or a popup that was already open, does not lead here.
        if (opensPopup && UIManager.Open<PopupManorManager>() is { } opened)
            opened.InitFrom(manor.manorId, PopupManorManager.RequestManorInfoNpcZID);
    }

    [Packet(11039, typeof(SC_Manor_Tax_Info))]
    public void PROCESS_SC_MANOR_TAX_INFO(IPacket packet)
    {
        var recv = (SC_Manor_Tax_Info)packet;
        // The id is compared first, so an outdated reply is dropped before its result is examined.
        if (recv.manorId != PopupManorTaxInfo.RequestManorTaxInfoManorID || !Succeeded(recv))
            return;
        if (UIManager.Open<PopupManorTaxInfo>() is not { } popup)
            return;
        // True as soon as one share is above zero; an empty list or shares of 0 and 0 give false.
        var hasDistribution = recv.taxRateList.Exists(part => part.rate > 0);
        popup.SetFrom(recv.manorId, PopupManorTaxInfo.RequestManorTaxInfoNpcZID, recv.taxRate, recv.accumGold, recv.taxRateList, hasDistribution);
    }

    /// <summary>
    /// Uses Shown instead of Open, so a reply that arrives after the popup was closed does not
    /// bring it back. The next two handlers do the same.
    /// </summary>
    [Packet(11035, typeof(SC_Manor_Tax_Rate))]
    public void Process_SC_Manor_Tax_Rate(IPacket packet)
    {
        if (Succeeded(packet, out SC_Manor_Tax_Rate recv) && UIManager.Shown<PopupManorTaxInfo>() is { } popup)
            popup.UpdateTaxPercent(recv.taxRate);
    }

    [Packet(11037, typeof(SC_Manor_Tax_DistribitionRate))]
    public void Process_SC_Manor_Tax_DistribitionRate(IPacket packet)
    {
        if (Succeeded(packet, out SC_Manor_Tax_DistribitionRate recv) && UIManager.Shown<PopupManorTaxInfo>() is { } popup)
            popup.OnDidSetTaxDistribution(recv.taxRateList);
    }

    /// <summary>
    /// Takes the gold that is left from the reply instead of computing it.
    /// </summary>
    [Packet(11041, typeof(SC_Manor_Tax_Divide))]
    public void Process_SC_Manor_Tax_Divide(IPacket packet)
    {
        if (Succeeded(packet, out SC_Manor_Tax_Divide recv) && UIManager.Shown<PopupManorTaxInfo>() is { } popup)
            popup.OnDidDivideTax(recv.manorInfo.accumGold);
    }

    /// <summary>
    /// Fills the managers even without a popup, which may be null.
    /// </summary>
    static void ApplyManorInfo(SC_Manor_Info recv, PopupManorManager? popup)
    {
        var manors = ManorManager.instance;
        var id = recv.manorInfo.manorId;
        // Polls have the mode ManorBattleInfo. In the popup, they update only the ranking and the gold.
        var isPoll = _manorInfoRequestMode == ManorInfoRequestMode.ManorBattleInfo;
        // The three checks cover the phases in which the reply's list of battle guilds is stored.
        // In these phases the popup gets UpdateMode instead of UpdateManorOwnerInfo.
        var isBattlePhase = manors.IsBattleReadyTime(id) || manors.IsBattleReadyEndTime(id) || manors.IsBattleEnterTime(id);
        if (isBattlePhase)
        {
            // Stored before UpdateMode, which gets no guilds passed.
            manors.SetBattleJoinGuildInfos(id, recv.manorScrambleGuild);
            if (!isPoll && popup != null)
                popup.UpdateMode();
        }
        manors.OnManorOwnerInfo(id, recv.manorInfo.accumGold, recv.manorInfo);
        ApplyManorDeliveries(recv);
        if (popup == null)
            return;
        popup.UpdateDeliverGoodsInfos();
        popup.UpdateManorAccumGold();
        if (!isBattlePhase && !isPoll)
            popup.UpdateManorOwnerInfo();
    }

    /// <summary>
    /// Stores the delivered points per guild and the manor's list of deliveries. With own guild A
    /// at 0, B at 500 and a null entry, both A and B get their points set, but only B is listed.
    /// </summary>
    static void ApplyManorDeliveries(SC_Manor_Info recv)
    {
        // A copy, because the steps below add and remove entries and the packet's list must stay
        // as it is.
        List<ManorEntry> entries = [.. recv.manorEntryList];
        // The server's list may lack the player's own guild, so its delivery is added, but not
        // twice.
        if (!entries.Exists(entry => entry?.guildId == recv.myDelivery.guildId))
            entries.Add(recv.myDelivery);
        // Must come before the lines below, which use each entry without a null check. It also
        // drops the player's own entry if that has no guild name.
        entries.RemoveAll(entry => string.IsNullOrEmpty(entry?.guildName));
        // Runs before entries with zero points are removed, so that a guild's old points are
        // overwritten with 0.
        entries.ForEach(entry => GuildManager.instance.SetDeliverPoint(entry.guildId, entry.deliveryPoint));
        ManorManager.instance.ClearManorDeliverGoodsInfo();
        entries.RemoveAll(entry => entry.deliveryPoint == 0);
        // Points above the int range become 2147483647 instead of wrapping to a wrong number.
        ManorManager.instance.SetManorDeliverGoodsInfo(recv.manorInfo.manorId,
            entries.ConvertAll(entry => new ManorManager.ManorDeliverGoodsInfo(entry.guildName!, int.CreateSaturating(entry.deliveryPoint))));
    }
}
