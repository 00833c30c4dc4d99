/*
 * Tells whether an alliance request is currently on show.
 */
namespace VYRClient;

public partial class UIManager
{
    public bool IsShowAboutGuildAllianceRequestingUIs() => IsShown<PopupAllianceRequest>();
}
