using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Handles]
    static void Process_SC_ZONE_CHAT(SC_Chat message)
    {
        if (message.result == eCommonResult.Success)
            ChatManager.Instance.ReceiveMsgbyType(message);
        else if (message.result == eCommonResult.ChatLevelLimitUnder)
            ChatManager.Toast("UIChatLevelLimit", DataManager.Instance.GetConfigConstatant().chatLimitLevel);
        else
            PacketMsgHandler.ShowMsg(nameof(SC_Chat), message.result);
    }
}
