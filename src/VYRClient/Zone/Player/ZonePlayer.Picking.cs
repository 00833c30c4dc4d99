namespace VYRClient;

// Selects and releases the player's target.
public partial class ZonePlayer
{
    /// <summary>Metres beyond which an automatically selected target is released while it is off the screen.</summary>
    const float PickKeepDistance = 40;

    public readonly ZCCRef pickingZCC = new();
    /// <summary>Actor id of the manually selected target; 0 if there is none.</summary>
    public int manualAttackTargetZid;

    readonly HashSet<uint> pickingEffectKeys = [];

    /// <summary>Whether the camera moves freely. Picked characters get no marker then.</summary>
    public bool IsFeeCamMode { get; set; }

    /// <summary>Selects a target. Automatic calls do not replace a manually selected one.</summary>
    /// <param name="target">the new target; null or the player's own character only releases the current one</param>
    /// <param name="isInteraction">true to also walk to the target and interact with it if possible, false to only select it</param>
    /// <returns>true if <paramref name="target"/> has become the new target</returns>
    public bool Pick(ZoneCharacterControl? target, bool isAuto, bool isInteraction)
    {
        if (isAuto && manualAttackTargetZid != 0)
            return false;
        if (target == null || target == PC)
        {
            ReleasePickingZCC();
            manualAttackTargetZid = 0;
            return false;
        }
        if (target.IsNotPickable())
            return false;
        var zid = target.GetCharacterAi().zId;
        if (isInteraction)
            TryInteraction(target, isAuto);
        if (!isAuto)
            manualAttackTargetZid = zid;
        if (pickingZCC.Is(target))
            return false;

        ReleasePickingZCC();
        // With a free camera, picked characters get no marker.
        if (!IsFeeCamMode)
            WorldCharacterBillBoard.SetPicking(target.uiBillboard);
        ShowTargetUI(target);
        ShowPicked(target);
        if (target.charInfoState == eCharacterInfoState.Simple)
            ZoneManager.Instance.RequestDetailInfo(zid);
        target.AliveEvent += OnPickingAliveEvent;
        pickingZCC.Set(target);
        return true;
    }

    /// <summary>Stops targeting a former outlaw, because an attack could be a crime now.</summary>
    public void DropFormerOutlaw(ZoneCharacterControl outlaw)
    {
        if (!IsInnocent(outlaw))
            return;
        if (pickingZCC.Is(outlaw))
            Pick(target: null, isAuto: false, isInteraction: false);
        if (!curEnemy.Is(outlaw))
            return;
        ResetCurEnemy();
        if (currentState == eState.Chase)
            cmdCur.Clear();
    }

    public void ReleasePickingZCC()
    {
        var picked = pickingZCC.Get();
        if (picked != null)
            picked.AliveEvent -= OnPickingAliveEvent;
        // Null releases any selected billboard.
        WorldCharacterBillBoard.ReleasePicking(toRelease: null);
        DeleteEffect(pickingEffectKeys);
        HideTargetUI();
        ShowPicked(null);
        pickingZCC.Reset();
    }

    /// <returns>always true</returns>
    public bool TryInteraction(ZoneCharacterControl target, bool isAuto)
    {
        if (IsInteractable())
            CommandInteraction(target, isAuto, isNoLimitRange: false);
        return true;
    }

    void CheckPickingZcc()
    {
        var picked = pickingZCC.Get();
        if (picked == null)
            return;
        var isFar = Ai.Distance(picked.GetCharacterAi()) > PickKeepDistance;
        var isLost = isFar && !picked.IsInViewport(ZoneCameraMain.Instance.mainCam!);
        if (isLost || !ZoneCharacterControl.IsValidAlive(picked))
            Pick(target: null, isAuto: true, isInteraction: false);
    }

    void OnPickingAliveEvent(eAliveEvent aliveEvent)
    {
        var isDeadOrRemoved = aliveEvent >= eAliveEvent.Dead;
        if (isDeadOrRemoved)
            Pick(target: null, isAuto: false, isInteraction: false);
    }

    static void PlayTargetEffect(ZoneCharacterControl target, int effectId, HashSet<uint> keys)
    {
        if (!target.IsRide)
            keys.Add(target.PlayEffect(effectId));
    }

    static void DeleteEffect(HashSet<uint> keys)
    {
        foreach (var key in keys)
            EffectManager.DeleteEffect2(key);
        keys.Clear();
    }
}
