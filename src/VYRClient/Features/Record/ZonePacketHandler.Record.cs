/*
 * Sends the player's requests about fight records and chao points, and handles the messages that
 * come back. The Packet attribute ties each handler to a message number and type. Records go to
 * WindowRecorder only if it is found and are not kept here, while chao results become
 * announcements.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages about fights between players: their records and chao points.
public partial class ZonePacketHandler
{
    public static void SendPKRecordList() => NetworkManager.Instance.SendPacket(new CS_PKRecordList());
    public static void SendRidicule(int recordId) => NetworkManager.Instance.SendPacket(new CS_PKRidicule { recordId = recordId });
    public static void SendChaoRecovery() => NetworkManager.Instance.SendPacket(new CS_ChaoRecovery());

    [Packet(11101, typeof(SC_PKRecordList))]
    public void Process_SC_PKRECORD_LIST(IPacket packet)
    {
        if (Succeeded(packet, out SC_PKRecordList recv) && UIManager.Find<WindowRecorder>() is { } window)
            window.SetRecordList(recv.recordList);
    }

    [Packet(11105, typeof(SC_PKRidicule))]
    public void Process_SC_PK_RIDICULE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_PKRidicule recv))
            return;
        // A record type other than Death or Kill shows no toast, yet the record still reaches the
        // window below.
        var type = (eRecordType)recv.ridiculeRecord.recordType;
        if (type == eRecordType.Death)
            Toast.Say("UI_PvPRecorder_mockery_success_you");
        else if (type == eRecordType.Kill)
            Toast.Say("UI_PvPRecorder_mockery_success_me");
        if (UIManager.Find<WindowRecorder>() is { } window)
            window.SetRecord(recv.ridiculeRecord);
    }

    /// <summary>Shows how many chao points were removed. Other messages update the player's points and gold.</summary>
    [Packet(11103, typeof(SC_ChaoRecovery))]
    public void Process_SC_CHAO_RECOVERY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ChaoRecovery recv))
            return;
        var text = Localization.Format("UI_NotoriousMsgRecovery", recv.chao);
        ChatManager.Instance.Announce(text);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_ChaoRecovery);
    }

    [Packet(11107, typeof(SC_PKDeath_Gold_Panelty))]
    public void Process_SC_CHAO_PENALTY_NOFITY(IPacket packet)
    {
        // Casts directly, without the Succeeded check of the other handlers, so a packet of
        // another type throws here.
        var recv = (SC_PKDeath_Gold_Panelty)packet;
        var bands = DataManager.Instance.loaderChaoticData._chaoticList;
        // Searches only the rows of type Normal, which all zones use.
        var band = bands?.Find(row => row.type == eChaoticType.Normal && row.penaltySE == recv.statusEffectId);
        // Without a table or a matching row nothing is shown. The chao value passed on is the
        // row's lower bound, not the player's own points: a matching row with min 100 passes 100.
        if (band is not null)
            ZoneManager.Instance.ShowGoldPenaltyMessage(recv.downGold, chao: band.min);
    }
}
