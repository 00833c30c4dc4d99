/*
 * Tells whether the message box is shown; false without an installed UIManager.
 */
namespace VYRClient;

public partial class NetworkManager
{
    static bool IsBoxOpen => UIManager.IsInstall && UIManager.IsShown<PopUpMessageBox>();
}
