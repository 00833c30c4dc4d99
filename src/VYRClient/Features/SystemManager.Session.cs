using VYRShareLib;

namespace VYRClient;

public static partial class SystemManager
{
    /// <summary>Clears static fields that hold callbacks or data of the ended session.</summary>
    public static void ForgetSession()
    {
        ZoneUtil.ForgetZoneLeave();
        ZoneManager.goldPenaltyValue = 0;
        ZonePacketHandler.onZoneMySpawnInfoSuccess = null;
        ZonePacketHandler._onSendGuildInfoCallback = null;
        GlobalPacketHandler.ForgetZoneEnterFailures();
        LobbyManager.onLobbyScene = null;
        PopUpMessageBox.ForgetSession();
        WidgetHudChatExpand.currentChatInputType = eChatType.Normal;
    }
}
