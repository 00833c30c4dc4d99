using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(4027, typeof(SC_Chat))]
    public void Process_SC_ZONE_CHAT(IPacket packet)
    {
        var message = (SC_Chat)packet;
        if (message.result != eCommonResult.Success)
            ChatManager.Instance.OnRefused();
        else if (message.charName is { } speaker && ChatManager.IsMe(speaker))
            ChatManager.Instance.OnSaid(message.chat);

        if (message.result == eCommonResult.Success)
            ChatManager.Instance.ReceiveMsgbyType(message);
        else if (message.result == eCommonResult.ChatLevelLimitUnder)
            Toast.Say("UIChatLevelLimit", DataManager.Instance.GetConfigConstatant().chatLimitLevel);
        else
            PacketMsgHandler.ShowMsg(nameof(SC_Chat), message.result);
    }
}
