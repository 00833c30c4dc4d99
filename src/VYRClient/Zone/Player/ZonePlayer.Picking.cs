using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The character that the player has picked.</summary>
public partial class ZonePlayer
{
    /// <summary>Beyond it a character that cannot be seen is let go.</summary>
    const float PickKeepDistance = 40;

    const float StepsAside = 1, WaitingSeconds = 30, WaitingLookSeconds = 0.2f, LastKeySeconds = 0.8f;

    public readonly ZCCRef pickingZCC = new();
    /// <summary>Whom the player picked by hand; 0 for nobody.</summary>
    public int manualAttackTargetZid;

    readonly HashSet<uint> pickingEffectKeys = [];

    /// <summary>How often the hero has been sent to somebody: the last order counts.</summary>
    int _interactions;

    /// <summary>The camera roams freely, and picking marks nobody.</summary>
    public bool IsFeeCamMode { get; set; }

    /// <param name="target">None or the own character lets the pick go.</param>
    /// <returns>True when another character is picked now.</returns>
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
            return !isAuto && IsGate(target) && Refuse("UIBattleMsgGate");
        int zid = target.GetCharacterAi().zId;
        if (isInteraction)
            TryInteraction(target, isAuto);
        if (!isAuto)
            manualAttackTargetZid = zid;
        if (pickingZCC.Is(target))
            return false;

        ReleasePickingZCC();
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

    /// <summary>A stone beside a road that leads on by itself.</summary>
    static bool IsGate(ZoneCharacterControl target) =>
        target.GetCharacterAi().characterStatData?.Interaction?.behaviour?.StartsWith("Gates/", StringComparison.Ordinal) == true;

    public void ReleasePickingZCC()
    {
        var picked = pickingZCC.Get();
        if (picked != null)
            picked.AliveEvent -= OnPickingAliveEvent;
        WorldCharacterBillBoard.ReleasePicking(null);
        DeleteEffect(pickingEffectKeys);
        HideTargetUI();
        ShowPicked(null);
        pickingZCC.Reset();
    }

    public bool TryInteraction(ZoneCharacterControl target, bool isAuto)
    {
        if (!isAuto && IsUseless(target))
        {
            // Whoever has clicked a chest in vain looks for the reason, also later.
            ChatManager.Instance.Announce(Localization.Get("UIBattleMsgNothingToTake"));
            return false;
        }
        if (IsInteractable() || (!isAuto && !Collection.IsOf(target)))
            CommandInteraction(target, isAuto, false, () =>
            {
                var end = Clock.Time + WaitingSeconds;
                WaitBeside(target, () => Clock.Time < end && pickingZCC.Is(target));
            });
        return true;
    }

    /// <summary>
    /// As a click on the person or thing does. While a window or question is open, a line is typed or a fight goes on, the hero waits beside them;
    /// a few steps, automatic play, another order, a lesson or the back key call it off.
    /// </summary>
    public void WaitBeside(ZoneCharacterControl target, Func<bool> isWanted)
    {
        var (own, place, order) = (PC, PC!.Transform.Position, ++_interactions);
        var freeFrom = 0f;
        if (!IsOver())
            UIManager.Instance.delayActionProcess.AddGeneralDelayAction(IsOver, WaitingLookSeconds);

        bool IsOver()
        {
            if (own == null || own != PC || target == null || order != _interactions || UIManager.Instance.isOnTutorial || HasAutoPlay()
                || own.Transform.Position.Distance2D(place) > StepsAside || !isWanted())
                return true;
            // The second Escape out of the chat closes the chat, and not what opens beside it.
            if (!UIManager.Instance.AreHandsFree || UIManager.Instance.IsScreenTaken || HasFoe || GameManager.IsTyping || currentState == eState.Move)
                freeFrom = Clock.Time + LastKeySeconds;
            if (Clock.Time < freeFrom)
                return false;
            CommandInteraction(target, false, false, () => WaitBeside(target, isWanted));
            return true;
        }
    }

    /// <summary>Stays where he is in place of walking up to somebody.</summary>
    public void CancelInteraction()
    {
        _interactions++;
        if (cmdNext.type == ePlayerCommandType.Interaction)
            cmdNext.Clear();
        if (cmdCur.type != ePlayerCommandType.Interaction)
            return;
        MoveStop(true);
        BecomeIdle();
    }

    void CheckPickingZcc()
    {
        var picked = pickingZCC.Get();
        if (picked == null)
            return;
        bool isLost = Ai.Distance(picked.GetCharacterAi()) > PickKeepDistance && !picked.IsInViewport(ZoneCameraMain.Instance.mainCam!);
        if (isLost || !ZoneCharacterControl.IsValidAlive(picked))
            Pick(null, isAuto: true, isInteraction: true);
    }

    void OnPickingAliveEvent(eAliveEvent aliveEvent)
    {
        if (aliveEvent >= eAliveEvent.Dead)
            Pick(null, isAuto: false, isInteraction: false);
    }

    static void PlayTargetEffect(ZoneCharacterControl target, int effectId, HashSet<uint> keys)
    {
        if (!target.IsRide)
            keys.Add(target.PlayEffect(effectId));
    }

    static void DeleteEffect(HashSet<uint> keys)
    {
        foreach (uint key in keys)
            EffectManager.DeleteEffect2(key);
        keys.Clear();
    }
}
