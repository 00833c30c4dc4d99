using Engine;

namespace VYRClient;

/// <summary>Holds the player and asks whether he wants to leave. Fails when he does not.</summary>
public class ShowLeaveZonePopup : ScenarioTask
{
    public enum LeaveZoneType { None, FromColosseum }

    public LeaveZoneType leaveType = LeaveZoneType.FromColosseum;

    protected override void OnExecute()
    {
        SetLock(true);
        var leave = WhileRunning(() => Answer(true));
        var stay = WhileRunning(() => Answer(false));
        var (title, message) = leaveType == LeaveZoneType.FromColosseum
            ? (Localization.Get(ColosseumManager.ExitTitle), ColosseumManager.instance.GetExitMessageByPortal())
            : ("", "");
        PopUpMessageBox.Show(title, message, PopUpMessageBox.ePopupType.OkCancel, (result, _) => (result == PopUpMessageBox.ePopupResult.Ok ? leave : stay)());
    }

    protected override void OnGraphFinish(bool success) => SetLock(false);

    void Answer(bool leaves)
    {
        SetLock(false);
        EndAction(leaves);
    }

    static void SetLock(bool isLock)
    {
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.SetPlayerControlLock(isLock, false);
    }
}
