using VYRShareLib;

namespace VYRClient;

// Locks the player's control of the character, for cutscenes, teleports and changes of zone.
public partial class ZonePlayer
{
    bool canInputControl = true, canSendUserItem = true;

    public bool isCanInputcontrol => canInputControl;
    /// <summary>Whether <see cref="QuestManager"/> must not teleport the player. Set by <see cref="SetPlayerControlLock"/>.</summary>
    public bool isLockQuestTeleport { get; set; }

    public void SetEnableInputControl(bool enable)
    {
        if (canInputControl == enable)
            return;
        canInputControl = enable;
        if (enable || PC == null)
            return;
        MoveStop(bSendPacket: true);
        NextState(eState.Idle, endTime: 0);
        // Clears both commands: the queued one would begin despite the lock, and auto play would treat the last one as still running.
        ResetCommand();
    }

    public void SetPlayerControl(bool enable)
    {
        SetEnableInputControl(enable);
        ToggleCameraControl(enable);
    }

    /// <summary>Sets whether the player can turn and zoom the camera.</summary>
    public void ToggleCameraControl(bool enable)
    {
        if (cameraMain != null)
            cameraMain.ToggleCameraControl(enable);
    }

    [PublicAPI] public bool IsCameraControl() => false;

    /// <param name="keepQuestTeleportLock">true to leave <see cref="isLockQuestTeleport"/> unchanged when locking, false to set it too</param>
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
        MoveStop(bSendPacket: true);
        ClearAutoPlay(clearPause: false);
        // Locks the player's control of the character, and pauses auto play.
        SetPlayerControlLock(true);
        StopPCAction();
    }

    public static void UnPauseForQuestTeleport() => Instance.SetPlayerControlLock(false);

    /// <summary>Clears the player's commands, targets and auto play.</summary>
    public void StopPCAction()
    {
        ResetCommand();
        ResetCurEnemy();
        NextState(eState.Idle, endTime: 0);
        Pick(target: null, isAuto: false, isInteraction: false);
        ClearAutoPlay(clearPause: false);
    }

    /// <summary>Whether the character can teleport. If not, shows the reason.</summary>
    public bool CanTeleport()
    {
        // Death and status effects that block skills also block teleports.
        var isBlocked = PC != null && !Ai.CanSkill();
        if (!isBlocked)
            return true;
        return Refuse(DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)eCommonResult.CannotTeleportDuringBattle) ?? "");
    }

    public bool CanSendUseItem() => canSendUserItem;
}
