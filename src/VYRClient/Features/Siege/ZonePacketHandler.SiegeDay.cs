using Engine;
using VYRShareLib;
using static VYRClient.SiegeTimeInfo;

namespace VYRClient;

// Handles the phases of a siege day, which arrive as zone events.
public partial class ZonePacketHandler
{
    const float NamesAfterSiegeDelay = 5, LordReminderSeconds = 3, LordReminderDelay = 2;

    static double BlindBiddingMs => TimeSpan.FromMinutes(DataManager.Instance.GetCastleWarfareTable(castleId: 1)?.blindBiddingMinutes ?? 0).TotalMilliseconds;

    public static void DispatchSiegeEvent(ZoneEventInfo info)
    {
        var left = GameManager.Instance.GetRemainClientTimeSpan(info.endTime).TotalMilliseconds;
        switch (info.battleNotify)
        {
            case eBattleNotify.SiegeWarBiddingStart:
                // Subtracts the blind bidding, which is the next phase but included in the remaining time.
                Recv_OnSiegeWarBiddingStart(left - BlindBiddingMs);
                break;
            case eBattleNotify.SiegeWarBlindBidding: Recv_OnBlindBiddingCmd(left); break;
            case eBattleNotify.SiegeWarBiddingEnd: Recv_OnSiegeWarBiddingEnd(); break;
            case eBattleNotify.SiegeWarPrepareStart: Recv_OnSiegeWarReadyStart(left); break;
            case eBattleNotify.SiegeWarPrepareEnd: Recv_OnSiegeWarReadyEnd(); break;
            case eBattleNotify.SiegeWarStart: Recv_OnBattleSiegeWarStart(left); break;
            case eBattleNotify.SiegeWarEnd: Recv_OnBattleSiegeWarEnd(); break;
        }
    }

    public static void Recv_OnSiegeWarBiddingStart(double remainMs)
    {
        SetAllSieges(eSiegeState.Bidding);
        SetSiegeClock(eSiegeTimeState.WaitingTime, remainMs);
        Send_CS_SIEGE_BID_RANKING(bForce: false);
    }

    public static void Recv_OnBlindBiddingCmd(double remainMs)
    {
        SetAllSieges(eSiegeState.Bidding);
        Sieges.SetBidState(eSiegeBidType.Blind);
        SetSiegeClock(eSiegeTimeState.BlindTime, remainMs);
        Sieges.RefreshSiegePopupUI();
        // Shows the notice only in the first minute, because entering a zone repeats the event.
        if (remainMs > BlindBiddingMs - TimeSpan.FromMinutes(1).TotalMilliseconds)
            ShowSiegeNotice(Localization.Get("UI_Siege_TenderBlindStartMessage1"));
    }

    public static void Recv_OnSiegeWarBiddingEnd()
    {
        Sieges.SetBidState(eSiegeBidType.End);
        Sieges.SetSiegeState(eSiegeState.BidEnd);
        Sieges.TimeInfo.SetSiegeTimeState(eSiegeTimeState.ReadyBattle);
        Sieges.RefreshSiegeTimeUI();
        Send_CS_SIEGE_BID_RANKING(bForce: true);
    }

    public static void Recv_OnSiegeWarReadyStart(double remainMs)
    {
        SetAllSieges(eSiegeState.BidEnd);
        Sieges.SetBidState(eSiegeBidType.End);
        SetSiegeClock(eSiegeTimeState.ReadyBattle, remainMs);
        Send_CS_SIEGE_BID_RANKING(bForce: false);
        if (Sieges.IsLordOfCastle)
            PopupHudMessageBox.Show(Localization.Get("UI_Siege_Owner_In_Castle_msg"), LordReminderSeconds, LordReminderDelay);
    }

    public static void Recv_OnSiegeWarReadyEnd()
    {
        var castleId = Sieges.GetCurrentCastleId();
        var hasNoOwner = Sieges.GetCastleInfo(castleId) is { guildId: 0 };
        var hasNoBids = Sieges.GetBidInfo(castleId) is { lstBidRankGuilds.Count: 0 };
        var isCancelled = hasNoOwner && hasNoBids;
        if (isCancelled)
            ShowSiegeNotice(Localization.Format("UI_Siege_npc_owner_no_tender", SiegeManager.GetCastleName(castleId)));
        // Resets the phase if the siege is cancelled. Otherwise the phase stays ReadyBattle until the battle begins.
        SetSiegeClock(isCancelled ? eSiegeTimeState.Init : eSiegeTimeState.ReadyBattle, remainMs: 0);
    }

    public static void Recv_OnBattleSiegeWarStart(double remainMs)
    {
        var castles = SetAllSieges(eSiegeState.SiegeStart);
        if (castles.Count > 0 && Sieges.TimeInfo.TimeState == eSiegeTimeState.ReadyBattle)
            ShowSiegeNotice(Localization.Format("UI_Siege_StartMessage1", SiegeManager.GetCastleName(castles[0])));
        Send_CS_SIEGE_GUILD_LIST();
        SetSiegeClock(eSiegeTimeState.BattleTime, remainMs);
        Sieges.CloseSiegeUI();
        Sieges.RefreshMapIconShow(isShown: true);
        Sieges.NotifyChangeAreaType(delay: 0);
        // Closes an open message box, unless it must be answered.
        if (UIManager.Shown<PopUpMessageBox>() is { IsInsisting: false } box)
            box.OnBtnClose();
    }

    public static void Recv_OnBattleSiegeWarEnd()
    {
        // Checks the factions and ends the door's effect before Reset clears the data for both.
        var hadFactions = !Sieges.BattleInfo.IsNotInitGuildFaction;
        Sieges.ClearSiegeEffect();
        Sieges.Reset();
        Sieges.SetSiegeState(eSiegeState.SiegeEnd);
        SetSiegeClock(eSiegeTimeState.End, remainMs: 0);
        Send_CS_CASTLE_INFO(bForce: true);
        if (hadFactions)
            Sieges.NotifySiegeMessageList.Add(SiegeManager.NotifySiegeMessageType.Siege_VictoryMessageType);

        UIManager.HideShown<WidgetHudSiegeCrown>();
        UIManager.RefreshShown<PopupSiegeResult>();
        Sieges.RefreshMapIconShow(isShown: false);
        // Updates the siege widgets now, and the characters' names after the delay.
        Sieges.NotifyChangeAreaType(NamesAfterSiegeDelay);
    }

    /// <summary>Sets the state of all castles' sieges, and returns the ids of the castles.</summary>
    static List<int> SetAllSieges(eSiegeState state)
    {
        List<int> castles = [];
        // Fills the list with the ids of all castles.
        Sieges.TEST_CASTLE_LIST(castles);
        Sieges.SetCastleIDs(castles, state);
        Sieges.SetSiegeState(state);
        return castles;
    }

    static void SetSiegeClock(eSiegeTimeState phase, double remainMs)
    {
        // Must run before SetSiegeTimeState, because SetRemainSiegeTime sets the phase to WaitingTime.
        Sieges.TimeInfo.SetRemainSiegeTime(remainMs);
        Sieges.TimeInfo.SetSiegeTimeState(phase);
        Sieges.RefreshSiegeTimeUI();
    }
}
