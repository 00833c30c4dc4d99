using VYRShareLib;

namespace VYRClient;

public static partial class SystemManager
{
    /// <summary>Clears every static field that holds a callback or a state of the session. All other state is destroyed with its manager.</summary>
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
