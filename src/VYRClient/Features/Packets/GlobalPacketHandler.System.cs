using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles system messages, errors and commands of the server.
public partial class GlobalPacketHandler
{
    /// <summary>Shows a box without text, because the message contains none.</summary>
    [Packet(2500, typeof(SC_SystemMessage))]
    public void Process_SC_SYSTEM_MESSAGE(IPacket packet) =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm")!, "", PopUpMessageBox.ePopupType.Ok);

    /// <summary>Shows why the server is about to close the connection. Removes the callbacks that would reconnect.</summary>
    [Packet(2501, typeof(SC_ErrorMessage))]
    public void Process_SC_ERROR_MESSAGE(IPacket packet)
    {
        var code = ((SC_ErrorMessage)packet).errorCode;
        var network = NetworkManager.Instance;
        network.onNetworkError = null;
        network.onClosed = null;
        // Closes the tutorials, and stops the event graphs that have opened them.
        UIManager.CloseTutorialUIs(UIBase.HideOption.NCActionTaskStopGraph);

        var title = Localization.Get(code == eCommonResult.MigrationClosing ? "UI_Serverrelocation_success_Title" : "UIConfirm")!;
        var text = code switch
        {
            eCommonResult.Duplication => Localization.Get("UITitle_MsgOtherDeviceConnect")!,
            eCommonResult.CMSKick => Localization.Get("UITitle_MsgChangeGameData")!,
            eCommonResult.MigrationClosing => Localization.Get("UI_Serverrelocation_success_message")!,
            _ => Localization.Format("UITitle_MsgConnectError", (int)code),
        };
        network.lastError = text;
        if (LoadingManager.CoversBoxes)
            LoadingManager.ShowRestartAppPopup(title, text);
        else
            ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(title, text, PopUpMessageBox.ePopupType.Ok, static (_, _) => SystemManager.RestartApp()));
    }

    [Packet(2502, typeof(SC_ControlMessage))]
    public void Process_SC_CONTROL_MESSAGE(IPacket packet)
    {
        if (((SC_ControlMessage)packet).controlCode == SC_ControlMessage.Restart)
            SystemManager.RestartApp();
    }
}
