/*
 * Passes a successful chat packet to ChatManager; for any other result it calls OnRefused and then
 * shows a message, which includes the configured level limit when the result is
 * ChatLevelLimitUnder.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(4027, typeof(SC_Chat))]
    public void Process_SC_ZONE_CHAT(IPacket packet)
    {
        var message = (SC_Chat)packet;
        if (message.result == eCommonResult.Success)
        {
            ChatManager.Instance.ReceiveMsgbyType(message);
            return;
        }
        ChatManager.Instance.OnRefused();
        if (message.result == eCommonResult.ChatLevelLimitUnder)
            Toast.Say("UIChatLevelLimit", DataManager.Instance.GetConfigConstatant().chatLimitLevel);
        else
            PacketMsgHandler.ShowMsg(nameof(SC_Chat), message.result);
    }
}
