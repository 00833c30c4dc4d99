/*
 * Sets the control lock of the player, the camera and the UI once the delay has passed, each
 * behind its own flag. DelayedTask calls Act when IsDue is true, and the graph's finish runs
 * SetLock again to undo a lock.
 */
using Engine;

namespace VYRClient;

/// <summary>Locks or unlocks the player's controls. The event graph's end releases a lock.</summary>
public class ZonePlayerControl : DelayedTask
{
    public Parameter<eEventPlayerControlType> control = eEventPlayerControlType.Lock;
    public bool player = true, camera = true, ui;
    public Parameter<float> delay = 0;
    public bool isNoLockQuestTeleport;

    protected override bool IsDue => ElapsedTime >= delay.Value;

    protected override void Act() => SetLock(control.Value == eEventPlayerControlType.Lock);

    protected override void OnGraphFinish(bool success)
    {
        if (control.Value == eEventPlayerControlType.Lock)
            SetLock(isLock: false);
    }

    void SetLock(bool isLock)
    {
        if (player && ZonePlayer.IsInstall)
            ZonePlayer.Instance.SetPlayerControlLock(isLock, isNoLockQuestTeleport);
        // ToggleCameraControl takes the opposite sense of the other calls, so a lock passes false.
        if (camera && ZonePlayer.IsInstall)
            ZonePlayer.Instance.ToggleCameraControl(!isLock);
        if (!ui || !UIManager.IsInstall)
            return;
        if (isLock)
            LockUIScreen.ShowUIScreen();
        else
            LockUIScreen.HideUIScreen();
    }
}
