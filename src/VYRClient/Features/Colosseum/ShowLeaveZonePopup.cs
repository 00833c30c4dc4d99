using Engine;

namespace VYRClient;

/// <summary>Asks whether to leave the zone, with the controls locked until the answer. Fails if the player stays.</summary>
public class ShowLeaveZonePopup : ScenarioTask
{
    public enum LeaveZoneType { None, FromColosseum }

    public LeaveZoneType leaveType = LeaveZoneType.FromColosseum;

    protected override void OnExecute()
    {
        SetLock(true);
        // Wraps both answers in WhileRunning, which ignores them after the task has ended.
        var leave = WhileRunning(() => Answer(leaves: true));
        var stay = WhileRunning(() => Answer(leaves: false));
        var isColosseum = leaveType == LeaveZoneType.FromColosseum;
        var title = isColosseum ? Localization.Get(ColosseumManager.ExitTitle) : "";
        var message = isColosseum ? ColosseumManager.instance.GetExitMessageByPortal() : "";
        PopUpMessageBox.Show(title, message, PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Ok)
                leave();
            else
                stay();
        });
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
            ZonePlayer.Instance.SetPlayerControlLock(isLock, keepQuestTeleportLock: false);
    }
}
