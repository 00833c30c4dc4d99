using VYRShareLib;

namespace VYRClient;

/// <summary>Scenes, teleports and changes of zone take the character out of the player's hands.</summary>
public partial class ZonePlayer
{
    bool canInputControl = true, canSendUserItem = true;

    public bool isCanInputcontrol => canInputControl;
    public bool isLockQuestTeleport { get; set; }

    public void SetEnableInputControl(bool enable)
    {
        if (canInputControl == enable)
            return;
        canInputControl = enable;
        if (enable || PC == null)
            return;
        MoveStop(true);
        // A command that stayed would look to auto play as if it were still being carried out.
        BecomeIdle();
    }

    public void SetPlayerControl(bool enable)
    {
        SetEnableInputControl(enable);
        ToggleCameraControl(enable);
    }

    public void ToggleCameraControl(bool enable)
    {
        if (cameraMain != null)
            cameraMain.ToggleCameraControl(enable);
    }

    public bool IsCameraControl() => false;

    /// <param name="keepQuestTeleportLock">Locking leaves quest teleports as they are.</param>
    public void SetPlayerControlLock(bool isLock, bool keepQuestTeleportLock = false)
    {
        SetEnableInputControl(!isLock);
        isAutoPlayPause = isLock;
        if (!isLock || !keepQuestTeleportLock)
            isLockQuestTeleport = isLock;
    }

    public static void SetControlLock(bool isLock)
    {
        if (IsInstall)
            Instance.SetPlayerControlLock(isLock);
    }

    public void PauseForQuestTeleport()
    {
        ResetCommand();
        SetBattleState(battle: false, weaponAni: false, forceSet: true, skipAni: false);
        MoveStop(true);
        ClearAutoPlay(false);
        SetPlayerControlLock(true);
        StopPCAction();
    }

    public static void UnPauseForQuestTeleport() => Instance.SetPlayerControlLock(false);

    /// <summary>Drops the player's commands, targets and auto play.</summary>
    public void StopPCAction()
    {
        ResetCommand();
        ResetCurEnemy();
        NextState(eState.Idle, 0);
        Pick(null, isAuto: false, isInteraction: true);
        ClearAutoPlay(false);
    }

    /// <summary>Tells the player when not.</summary>
    public bool CanTeleport()
    {
        if (PC == null || Ai.CanSkill())
            return true;
        return Refuse(DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)eCommonResult.CannotTeleportDuringBattle) ?? "");
    }

    public bool CanSendUseItem() => canSendUserItem;
}
