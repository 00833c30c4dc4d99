using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages about castles: owners, bids, taxes and shops.
public partial class ZonePacketHandler
{
    const float SiegeNoticeSeconds = 3, ShopClosedNoticeDelay = 1;

    /// <summary>Runs once when the next list of castles arrives, instead of a refresh of the castle window.</summary>
    internal static Action? _onSendGuildInfoCallback;

    static SiegeManager Sieges => SiegeManager.instance;

    /// <summary>Requests the castles with their owners.</summary>
    /// <param name="bForce">true to send the request even during its cooldown, false to send it only after the cooldown</param>
    /// <returns>false if nothing was sent</returns>
    public static bool Send_CS_CASTLE_INFO(bool bForce)
    {
        var isCoolingDown = !Sieges.TimeInfo.IsCastleTime(); // the last request was too recent
        if (!bForce && isCoolingDown)
            return false;
        // Starts the cooldown of this request.
        Sieges.TimeInfo.SetCastleTime();
        NetworkManager.Instance.SendPacket(new CS_CastleInfo());
        return true;
    }

    /// <summary>Requests the bids. Until the bidding ends, the reply lacks the blind bids of other guilds.</summary>
    /// <param name="bForce">true to send the request even during its cooldown, false to send it only after the cooldown</param>
    /// <returns>false if nothing was sent</returns>
    public static bool Send_CS_SIEGE_BID_RANKING(bool bForce)
    {
        var isCoolingDown = !Sieges.TimeInfo.IsBidRankingTime();
        if (!bForce && isCoolingDown)
            return false;
        // Starts the cooldown of this request.
        Sieges.TimeInfo.SetBidRankingTime();
        NetworkManager.Instance.SendPacket(new CS_SiegeBidRanking());
        return true;
    }

    /// <summary>Adds gold to the guild's bid. Does not send <paramref name="type"/> and <paramref name="guildId"/>, which the server knows.</summary>
    public static void Send_CS_SIEGE_BID(int castleId, eSiegeBidType type, long guildId, long gold) =>
        NetworkManager.Instance.SendPacket(new CS_SiegeBidding { castleId = castleId, gold = gold });

    public static void Send_CS_SIEGE_REWARD_SHOP_HISTORY(int castleId, int page) =>
        NetworkManager.Instance.SendPacket(new CS_SiegeRewardShopHistory { castleId = castleId, pageNum = page });

    public static void Send_CS_SIEGE_SHOP_INFO(int castleId) => NetworkManager.Instance.SendPacket(new CS_SiegeRewardShopInfo { castleId = castleId });

    public static void Send_CS_SIEGE_SHOP_BUY(int castleId, int shopId, int count, ItemIdCountPair item) => NetworkManager.Instance.SendPacket(
        new CS_SiegeRewardShopBuy { castleId = castleId, siegeRewardShopId = shopId, count = count, buyItem = new(item.itemId, item.count) });

    /// <summary>Requests the info of the player's guild, which contains the tax to distribute among the members.</summary>
    /// <param name="bForce">true to send the request even during its cooldown, false to send it only after the cooldown</param>
    /// <returns>false if the last request was too recent</returns>
    public static bool Send_CS_SIEGE_GUILD_DISTINFO_LIST(bool bForce)
    {
        var isCoolingDown = !Sieges.TimeInfo.IsDistTime(); // the last request was too recent
        if (!bForce && isCoolingDown)
            return false;
        // Starts the cooldown of this request.
        Sieges.TimeInfo.SetDistTime();
        if (GuildManager.instance.MyGuild is { } guild)
            SendGuildInfo(guild.name);
        return true;
    }

    /// <summary>Requests the castles, then the info of the player's guild.</summary>
    /// <returns>false if the last request was too recent</returns>
    public static bool Send_CS_SIEGE_GUILD_ALLIANCE_DIST_LIST()
    {
        var isCoolingDown = !Sieges.TimeInfo.IsAllianceDistTime();
        if (isCoolingDown)
            return false;
        // Starts the cooldown of this request.
        Sieges.TimeInfo.SetAllianceDistTime();
        if (GuildManager.instance.MyGuild is { } guild)
            RequestCastlesThenGuild(guild.name);
        return true;
    }

    public static void Send_CS_SIEGE_GUILD_MEMBER_DIST_APPLY(long guildId, eSiegeDistType type) =>
        NetworkManager.Instance.SendPacket(new CS_SiegeGuildDistApply { guildId = guildId, distType = type });

    public static void Send_CS_SIEGE_GUILD_ALLIANCE_DIST_ACCEPT(long guildId, eSiegeDistType type) =>
        NetworkManager.Instance.SendPacket(new CS_SiegeGuildAllianceDistApply { guildId = guildId, eType = type });

    public static void Send_CS_SIEGE_CHANGE_TAX(int rate)
    {
        if (Sieges.MyCastleID > 0)
            NetworkManager.Instance.SendPacket(new CS_CastleChangeTax { castleId = Sieges.MyCastleID, rate = rate });
    }

    [Packet(11051, typeof(SC_CastleInfo))]
    public void Process_SC_SIEGE_CASTLE_INFO(IPacket packet)
    {
        var castles = ((SC_CastleInfo)packet).castleList;
        Sieges.SetOwnerGuildOfCastle(castles);
        Sieges.RefreshSiegePopupUI();
        if (Sieges.TimeInfo.TimeState != SiegeTimeInfo.eSiegeTimeState.End)
            Sieges.RefreshInfoChangedUserFlag(); // updates name labels, passable gates and the crown's effect

        var onCastlesReceived = _onSendGuildInfoCallback ?? Sieges.RefreshSiegeWindowUI;
        _onSendGuildInfoCallback = null;
        onCastlesReceived();
        // If our castle belongs to an allied guild, requests that guild's info for the tax page.
        if (Sieges.MyCastleID < 1 && Sieges.GetCastleInfo(Sieges.OurCastleID) is { } allied)
            SendGuildInfo(allied.ownerGuildName);
        var hasSiegeEnded = Sieges.NotifySiegeMessageList.RemoveAll(static type => type == SiegeManager.NotifySiegeMessageType.Siege_VictoryMessageType) > 0;
        if (hasSiegeEnded)
            castles.ForEach(AnnounceVictory);
    }

    [Packet(11073, typeof(SC_SiegeBidding))]
    public void Process_SC_SIEGE_BIDDING(IPacket packet)
    {
        var recv = (SC_SiegeBidding)packet;
        if (recv.result == eCommonResult.Success)
        {
            Send_CS_SIEGE_BID_RANKING(bForce: true);
            return;
        }
        var isShown = ShowCustomePopupShowMessage(recv.result, [recv.allianceGuildName ?? ""]);
        if (!isShown)
            PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(11053, typeof(SC_SiegeBidRanking))]
    public void Process_SC_SIEGE_BID_RANKING(IPacket packet)
    {
        var recv = (SC_SiegeBidRanking)packet;
        if (recv.biddingInfoDic is null)
            return;
        foreach (var (castleId, type) in recv.bidTypeDic)
        {
            Sieges.SetBidRankingList(castleId, type, recv.biddingInfoDic.GetValueOrDefault(castleId));
            // Sets the phase of the siege day to blind bidding if this castle has reached it.
            if (type == eSiegeBidType.Blind)
                Sieges.TimeInfo.SetSiegeTimeState(SiegeTimeInfo.eSiegeTimeState.BlindTime);
        }
        Sieges.RefreshSiegePopupUI();
        Sieges.RefreshSiegeTimeUI();
    }

    [Packet(11075, typeof(SC_SiegeTeamNotify))]
    public void Process_SC_SIEGE_TEAM_NOTIFY(IPacket packet)
    {
        const eSiegeTeamType attacks = eSiegeTeamType.OffenseTeam, defends = eSiegeTeamType.DefenseTeam, none = eSiegeTeamType.None;
        var recv = (SC_SiegeTeamNotify)packet;
        var a = recv.aTeamGuildName;
        var b = recv.bTeamGuildName;
        var castleId = Sieges.GetCurrentCastleId();
        switch (recv.aTeamType, recv.bTeamType)
        {
            case (attacks, attacks): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage4", a, b, SiegeManager.GetCastleName(castleId))); break;
            case (attacks, defends): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage1", a, b)); break;
            case (defends, attacks): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage1", b, a)); break;
            case (attacks, none): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage2", a, SiegeManager.GetCastleName(castleId))); break;
            case (none, attacks): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage2", b, SiegeManager.GetCastleName(castleId))); break;
            case (defends, none) or (none, defends): ShowSiegeNotice(Localization.Format("UI_Siege_TenderEndMessage_pc_owner_no_tender", SiegeManager.GetCastleName(castleId))); break;
        }
    }

    [Packet(11097, typeof(SC_SiegeRewardShopHistory))]
    public void Process_SC_SIEGE_REWARD_SHOP_HISTORY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeRewardShopHistory recv))
            return;
        Sieges.ResourceInfo.SetRewardReceiptList(recv.castleId, recv.pageNum, recv.totalPageNum, recv.historyList);
        Sieges.RefreshSiegeWindowUI();
    }

    [Packet(11093, typeof(SC_SiegeRewardShopInfo))]
    public void Process_SC_SIEGE_REWARD_SHOP_INFO(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeRewardShopInfo recv))
            return;
        Sieges.ResourceInfo.SetRewardShopList(recv.castleId, recv.items);
        Sieges.RefreshSiegeWindowUI();
    }

    [Packet(11095, typeof(SC_SiegeRewardShopBuy))]
    public void Process_SC_SIEGE_REWARD_SHOP_BUY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeRewardShopBuy recv))
            return;
        if (recv.buyItem is { } bought)
            PopupBuyResult.ShowNPCShopResult([bought], PopupBuyResult.UsualSeconds);
        Sieges.ResourceInfo.SetRewardShopList(recv.castleId, recv.items);
        UISiegeManage_RewardShop.UpdateReceptInfo(bForce: true); // requests the list of purchases
    }

    [Packet(11069, typeof(SC_SiegeGuildDistApply))]
    public void Process_SC_SIEGE_GUILD_MEMBER_DIST_APPLY(IPacket packet)
    {
        if (!Succeeded(packet))
            return;
        Send_CS_CASTLE_INFO(bForce: true);
        SendGetGuildMemberList();
        // Shows the guild master a confirmation, and asks members to check their mail for their part of the tax.
        Toast.Say(Sieges.IsGuildMaster ? "UI_Siege_Castle_reward_share_complete" : "UI_Siege_TexSendMessage1");
    }

    [Packet(11071, typeof(SC_SiegeGuildAllianceDistApply))]
    public void Process_SC_SIEGE_GUILD_ALLIANCE_DIST_APPLY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeGuildAllianceDistApply recv))
            return;
        // Requests the castles, then the guild that owns our castle. This may be an allied guild.
        if (Sieges.GetCastleInfo(Sieges.OurCastleID) is { } ours)
            RequestCastlesThenGuild(ours.ownerGuildName);
        if (Sieges.GetCastleInfo(recv.castleId) is not { } castle || !Sieges.IsGuildMaster)
            return;
        if (castle.guildId == Sieges.GetMyGuildID())
            Toast.Say("UI_Siege_Castle_reward_share_complete");
        else
            Toast.Say("UI_Siege_TexSendMessage2", castle.ownerGuildName);
    }

    [Packet(11091, typeof(SC_CastleChangeTax))]
    public void Process_SC_CASTLE_CHANGE_TAX(IPacket packet)
    {
        if (!Succeeded(packet, out SC_CastleChangeTax recv) || Sieges.GetCastleInfo(recv.castleId) is not { } castle)
            return;
        castle.taxRate = recv.rate;
        Toast.Say("UI_Siege_TexRateChangeMessage1", castle.ownerGuildName, SiegeManager.GetCastleName(castle.Id), recv.preRate, recv.rate);
        Sieges.RefreshSiegeWindowUI();

        // Closes the shop and the auction, which show prices with the old tax.
        var wasShopOpen = UIManager.HideShown<WindowNpcShop>();
        var wasAuctionOpen = UIManager.HideShown<WindowAuction>();
        if (wasShopOpen || wasAuctionOpen)
            UIManager.Instance.delayActionProcess.AddSecondDelayAction(ShopClosedNoticeDelay, static () => Toast.Say("UI_Siege_ShopBuyFailMessage1"));
    }

    static void RequestCastlesThenGuild(string? guildName)
    {
        _onSendGuildInfoCallback = () => SendGuildInfo(guildName);
        Send_CS_CASTLE_INFO(bForce: true);
    }

    static void AnnounceVictory(Castle castle)
    {
        if (string.IsNullOrEmpty(castle.ownerGuildName))
        {
            ShowSiegeNotice(Localization.Get("UI_Siege_VictoryMessage"));
            return;
        }
        if (castle.guildId == Sieges.GetMyGuildID())
            UISiegeManage_RewardShop.UpdateShopInfo(bForce: true);
        ShowSiegeNotice(Localization.Format("UI_Siege_VictoryMessage1", castle.ownerGuildName));
    }

    static void ShowSiegeNotice(string? news) => PopupHudMessageBoxWith.Show(title: news, message: "", SiegeNoticeSeconds, isDontClose: false);
}
