using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Handles the server's messages in a zone. Features add their handlers in partial files.</summary>
public partial class ZonePacketHandler : PacketHandler
{
    /// <summary>Notifies the server that the player has seen a result, for example of an enchantment.</summary>
    public static void SendContentComplete(eContentType type) => NetworkManager.Instance.SendPacket(new CS_ContentComplete { type = type });

    public static void SendItemRestoreList() => NetworkManager.Instance.SendPacket(new CS_ItemRestore_List());

    /// <summary>Shows an error that needs a special message. False if no message was shown.</summary>
    public static bool ShowCustomePopupShowMessage(eCommonResult result, string[]? values)
    {
        if (result == eCommonResult.WorldBossRaidEnterEventOff)
        {
            Toast.Say("UI_WorldBossRaid_Join_Error2");
            return true;
        }
        var isAllianceBid = result is eCommonResult.CannotBidWithAllianceHaveAttendGuild or eCommonResult.CannotBidWithAlliance;
        if (!isAllianceBid || values is not [var name])
            return false;
        var key = DataManager.Instance.GetPacketMsgTable((int)result)?.LocalKey;
        if (key is null)
            return false;
        PopUpMessageBox.Show(Localization.Get("UIDashBoardNotification"), Localization.Format(key, name), PopUpMessageBox.ePopupType.Ok);
        return true;
    }

    [Packet(4047, typeof(SC_ZonePhase))]
    public void Process_SC_ZONE_PHASE(IPacket packet)
    {
        var recv = (SC_ZonePhase)packet;
        // Applies the phase even if the result is an error.
        DungeonManager.Instance.DoActionByZonePhase(recv.phase, recv.floor, recv.addTime, recv.timeAttack, recv.remainSec);
        if (recv.result != eCommonResult.Success)
            PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(15000, typeof(SC_ZoneContentsNotify))]
    public void Process_SC_CONTENTS_NOTIFY(IPacket packet)
    {
        var news = ((SC_ZoneContentsNotify)packet).contentsDic;
        // Removes news of the auction house, which the edition for age 15 does not have.
        if (GameConfig.IsAge15)
            news.Remove(eZoneContentsNotifyType.Auction);
        if (news.Count > 0)
            AnnounceManager.Instance.SubscribeAnnounce(news);
        if (news.ContainsKey(eZoneContentsNotifyType.Friend))
            CommunityManager.Instance.RefreshFriendUI(eFriendType.Friend);
    }

    [Packet(16001, typeof(SC_Zone_Refund_Info))]
    public void Process_SC_Zone_Refund_Info(IPacket packet) => AccountInfo.Instance.refundState = ((SC_Zone_Refund_Info)packet).refundState;

    /// <summary>Does nothing, even if the server has not stored the client's settings.</summary>
    [Packet(3121, typeof(SC_GameConfigUpdate))]
    public void Process_SC_GameConfigUpdate(IPacket packet) { }
}
