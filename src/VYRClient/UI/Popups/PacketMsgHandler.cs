using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows why a request failed. Result codes without a text in <see cref="MsgTable"/> show nothing.</summary>
public static class PacketMsgHandler
{
    const int AsToast = 1, AsBox = 2;

    public static void ShowMsg(IPacket reply) => ShowMsg(reply.GetType().Name, ((IReply)reply).Result);

    /// <param name="packetName">is not used</param>
    /// <param name="callback">runs when the message box closes or shows another message; never runs for a toast</param>
    /// <param name="appendEnum">whether to show the number of the result code too</param>
    public static void ShowMsg(string packetName, eCommonResult result, PopUpMessageBox.ResultDelegate? callback = null, bool appendEnum = false)
    {
        var row = DataManager.Instance.GetPacketMsgTable((int)result);
        if (row?.LocalKey is null)
            return;
        if (row.msgType == AsBox)
            ShowPoupMsg(result, row, callback, appendEnum);
        else if (row.msgType == AsToast)
            ShowToastMsg(result, row, appendEnum);
    }

    public static void ShowToastMsg(eCommonResult result, MsgTable row, bool appendEnum) =>
        Toast.Show(Text(result, row, appendEnum));

    public static void ShowPoupMsg(eCommonResult result, MsgTable row, PopUpMessageBox.ResultDelegate? callback, bool appendEnum) =>
        PopUpMessageBox.Show(Localization.Get("UIDashBoardNotification")!, Text(result, row, appendEnum), PopUpMessageBox.ePopupType.Ok, callback);

    public static string AppendEnumToString(eCommonResult result) => $" ({(int)result})";

    static string Text(eCommonResult result, MsgTable row, bool appendEnum) =>
        Localization.Get(row.LocalKey) + (appendEnum ? AppendEnumToString(result) : "");
}
