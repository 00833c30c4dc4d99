using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The bids for today's castle, and the bid of the player's guild.</summary>
public class UISiegeInfo_BidSiege : SiegeTab
{
    public enum SiegeUserIdentify { None, CurrentAttendGuildMaster, OtherAttendGuildMaster, NotAttendGuildMaster, NotGuildMaster, CastleOwner }

    const int Lines = 20, currentIndex = 0;

    Grid _gridBidGuild = null!;
    Button _btnBid = null!, _btnRefreshBid = null!;
    List<CardBidGuild> _lstBidCard = [];
    /// <summary>Gold of the lowest bid that qualifies for the siege; 0 while too few guilds have bid.</summary>
    long _rankBidGold;
    long _currentBidGold;
    int currentCastleId;
    Coroutine? _coRefreshUI;

    /// <summary>Whether the siege and its castle are shown. Before that, the bid button ignores clicks.</summary>
    bool _isSiegeShown;

    static SiegeInfo? Siege => Sieges.GetTodayOpenSiege().ElementAtOrDefault(currentIndex);

    public static int QualifierCount(Castle castle) => SiegeBids.QualifierCount(hasOwner: castle.guildId >= 1);

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _gridBidGuild = Child<Grid>("grid_bidlist");
        _btnBid = Child<Button>("btn_bid");
        _btnRefreshBid = Child<Button>("btn_bidrefresh");
        _lstBidCard = CardGrid.CreateHidden<CardBidGuild>(_gridBidGuild, Lines);
        foreach (var (rank, card) in _lstBidCard.Index())
            card.Rank = rank;
        Refresh();
    }

    [PublicAPI] public void SetData() => Refresh();

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        _isSiegeShown = false;
        _btnBid.IsEnabled = false;
        _btnRefreshBid.IsEnabled = false;
        Host.SetVisible("lbl_bidlist_corver", false);
        if (Siege is not { } siege || DataManager.Instance.GetCastleWarfareTable(siege.CastleID) is not { } row)
            return;
        currentCastleId = siege.CastleID;
        Host.SetLabel("lbl_castlename", row.castleName, localize: true);
        Host.SetLabel("lbl_castledescription", row.castleDesc, localize: true);
        if (Sieges.GetCastleInfo(currentCastleId) is not { } castle)
            return;

        ShowOwner(castle);
        _currentBidGold = siege.BidInfo.bidGold;
        var hasBid = currentCastleId == Sieges.MyBidRankCastleID && _currentBidGold > 0;
        Host.SetLabel("lbl_bidmycost", $"{_currentBidGold:N0}");
        Host.SetVisible("lbl_bidmycost", hasBid);
        Host.SetVisible("lbl_bidmycost_corver", !hasBid);
        ShowRanking(castle, siege.BidInfo);
        SetBidButtonState();
        _isSiegeShown = true;
    }

    public override void OnDisableUI() => _coRefreshUI = null;

    protected override void OnClick(string key)
    {
        // Ignores the bid button until the siege is shown.
        if (key == "btn_bid" && _isSiegeShown)
            OpenPad();
        else if (key == "btn_bidrefresh" && CanRefreshBid(showMessage: true))
            ZonePacketHandler.Send_CS_SIEGE_BID_RANKING(bForce: false);
    }

    /// <summary>Returns the player's role in the bidding for a castle.</summary>
    public SiegeUserIdentify GetUserIdentify(SiegeInfo siege)
    {
        if (!Sieges.IsGuildMaster)
            return SiegeUserIdentify.NotGuildMaster;
        if (Sieges.IsLordOfCastle)
            return SiegeUserIdentify.CastleOwner;
        if (siege.CastleID == Sieges.MyBidRankCastleID)
            return SiegeUserIdentify.CurrentAttendGuildMaster;
        return Sieges.MyBidRankCastleID == -1 ? SiegeUserIdentify.NotAttendGuildMaster : SiegeUserIdentify.OtherAttendGuildMaster;
    }

    /// <summary>Whether the phase and the player's role allow a bid. If not, shows the reason.</summary>
    public bool CheckBidState() => Siege is { } siege && Toast.Passes(ReasonNotToBid(siege));

    string? ReasonNotToBid(SiegeInfo siege)
    {
        if (siege.SiegeState != eSiegeState.Bidding)
            return "UI_Siege_info_Tap3_not_tender_time";
        return GetUserIdentify(siege) switch
        {
            // Despite its key, the text says that owners defend the castle without a bid.
            SiegeUserIdentify.CastleOwner => "UI_Siege_info_Tap3_not_siege_time",
            SiegeUserIdentify.NotGuildMaster => "UI_Siege_info_Tap3_not_guild_master",
            SiegeUserIdentify.OtherAttendGuildMaster => "UI_Siege_info_Tap3_another_tender",
            _ => null,
        };
    }

    public bool CanRefreshBid(bool showMessage)
    {
        if (Siege is not { } siege)
            return false;
        var isBidding = siege.SiegeState == eSiegeState.Bidding;
        if (showMessage && (!isBidding || siege.BidInfo.eBidState == eSiegeBidType.Blind))
            Toast.Say(isBidding ? "UI_Siege_info_Tap3_not_use_blind_time" : "UI_Siege_info_Tap3_not_tender_time_renewal_btn");
        return isBidding && siege.BidInfo.eBidState == eSiegeBidType.Normal;
    }

    public void SetBidButtonState()
    {
        if (Siege is not { } siege)
            return;
        var phase = siege.SiegeState == eSiegeState.Bidding ? siege.BidInfo.eBidState : eSiegeBidType.End;
        var hasRight = GetUserIdentify(siege) is SiegeUserIdentify.CurrentAttendGuildMaster or SiegeUserIdentify.NotAttendGuildMaster;
        var mayBid = phase != eSiegeBidType.End && hasRight;
        UIUtil.SetButtonVisualState(_btnBid, mayBid);
        UIUtil.SetButtonVisualState(_btnRefreshBid, phase == eSiegeBidType.Normal);

        StopCoroutine(_coRefreshUI);
        // Counts down to LastRefreshRankingTime, which is the time of the next possible refresh, not of the last.
        _coRefreshUI = StartCoroutine(CountDown(Child<Label>("lbl_bidrefresh"), allowedAt: static () => Sieges.TimeInfo.LastRefreshRankingTime));
        // Shows all players the end of the bidding. Earlier phases change the label only for players who may bid.
        if (phase == eSiegeBidType.End)
            Host.SetLabelFromLocalize("lbl_bidlabel", "UI_Siege_info_Tap3_end_tender_button");
        else if (mayBid)
            Host.SetLabelFromLocalize("lbl_bidlabel", phase == eSiegeBidType.Normal ? "UI_Siege_info_Tap3_tender_button" : "UI_Siege_info_Tap3_last_tender_button");
    }

    /// <param name="amount">gold to add to the guild's bid</param>
    public void SendSiegeBid(long amount)
    {
        // Checks again, as the bidding may have ended while the player entered the amount.
        if (CheckBidState() && Siege is { } siege && Sieges.CanBid(siege.CastleID, amount))
            ZonePacketHandler.Send_CS_SIEGE_BID(siege.CastleID, siege.BidInfo.eBidState, Sieges.GetMyGuildID(), amount);
    }

    void ShowOwner(Castle castle)
    {
        var isOwned = castle.guildId >= 1;
        Host.SetVisible("obj_guildenable", isOwned);
        Host.SetVisible("obj_guilddisable", !isOwned);
        Host.ShowEmblem("tex_ownerguildicon", isOwned ? castle.emblem : 0);
        Host.SetLabel("lbl_ownerguildname", isOwned ? castle.ownerGuildName : "");
        Host.SetLabel("lbl_ownerguildmastername", isOwned ? castle.ownerGuildMasterName : "");
    }

    /// <summary>Shows the bids. Includes gold from the blind bidding only after the bidding has ended.</summary>
    void ShowRanking(Castle castle, SiegeBidInfo bids)
    {
        var isOpenBidding = Sieges.TimeInfo.TimeState == SiegeTimeInfo.eSiegeTimeState.WaitingTime;
        var isBlindBidding = Sieges.TimeInfo.TimeState == SiegeTimeInfo.eSiegeTimeState.BlindTime;
        var hasEnded = !isOpenBidding && !isBlindBidding;
        _rankBidGold = 0;
        foreach (var card in _lstBidCard)
        {
            var entry = bids.lstBidRankGuilds.ElementAtOrDefault(card.Rank);
            var gold = entry?.gold ?? 0;
            if (hasEnded)
                gold += entry?.blindGold ?? 0;
            card.Object.SetActive(gold >= 1);
            if (entry is null || gold < 1)
                continue;
            card.SetData(castle.Id, entry.emblemId, gold, entry.guildName);
            var isLastQualifier = card.Rank == QualifierCount(castle) - 1;
            if (isLastQualifier)
                _rankBidGold = gold;
        }
        _gridBidGuild.Reposition();
        Host.SetVisible("lbl_bidlist_corver", !_lstBidCard.Exists(static card => card.Object.Active));
        Host.SetLabelFromLocalize("lbl_bidlist_corver", isBlindBidding ? "Siege_Bid_Hidden" : "Siege_Bid_Nobody");
    }

    void OpenPad()
    {
        if (Sieges.GetBidInfo(currentCastleId) is not { } bid || !CheckBidState())
            return;
        var minimum = SiegeBids.MinimumIncrease(_rankBidGold, bid.bidGold);
        var maximum = Wallet.Of(eCurrencyType.Gold);
        if (maximum < minimum)
            Toast.Say("UI_Siege_TenderFailMessage4");
        else
            PopupBidSiege.ShowPad(currentCastleId, minimum, maximum, SendSiegeBid, currentBid: $"{_currentBidGold:N0}");
    }
}
