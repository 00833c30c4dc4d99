/*
 * Runs a timed interaction on the base class's page timer: each page resets the bar, and each
 * timer tick fills it. Once the popup is shown, the player's character is animated and two player
 * events are watched, one to resume the animation and one to delete the popup. EndShow undoes
 * both.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a progress bar while the character interacts with an object. Any new <see cref="PlayerCommand"/> cancels the interaction.</summary>
public class PopUpMessageNPC_Progress : PopUpMessageNPCBase
{
    float _maxTerm;
    bool _isOnInteractionAni;

    protected override bool TurnsPages => false;

    public void SetProgressRate(float rate) => SetProgressBar("slider_progress", rate);
    public void SetMessage(string? message) => SetLabel("lbl_message", message);

    public override void SetMessageID(int id, int npcZid, int npcCharId, int originTalkId)
    {
        base.SetMessageID(id, npcZid, npcCharId, originTalkId);
        // A row with a timer of 0 is skipped inside the base call, which can leave the popup
        // hidden with nothing to animate.
        if (!IsShow)
            return;
        AniInteraction(); // plays the player's animation for the interaction
        // Unsubscribes first, so a popup reused for another dialogue does not hold each handler
        // twice.
        StopWatchingPlayer();
        EventManager.Trigger.GetUnitTrigger().onPcAniEnter += OnUnitAniEnter;
        EventManager.Trigger.GetUnitTrigger().onTransitCommand += OnUnitTransition;
    }

    protected override void OnShowMessage(NPCTalkTriggerData data)
    {
        SetMessage(data.message);
        _maxTerm = data.timer;
        SetProgressRate(0);
    }

    /// <summary>
    /// The small addend keeps the divisor above zero; with a timer of 5, 2.5 elapsed seconds give
    /// about 0.5.
    /// </summary>
    protected override void OnTimer(float elapsed) => SetProgressRate(Math.Min(elapsed / (_maxTerm + 0.001f), 1));

    protected override void EndShow()
    {
        base.EndShow();
        // Must precede the cancel animation, whose enter event could otherwise reach
        // OnUnitAniEnter.
        StopWatchingPlayer();
        if (_isOnInteractionAni)
            UnAniInteraction();
    }

    void AniInteraction()
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return;
        _isOnInteractionAni = true;
        own.AnimateInteraction();
        if (ZoneManager.Instance.FindCharacterByZid(zid) is { } npc)
            own.LookAt(npc);
    }

    void UnAniInteraction()
    {
        _isOnInteractionAni = false;
        if (ZonePlayer.OwnCharacter is { } own)
            own.AnimateCancelInteraction();
    }

    void OnUnitAniEnter(eAniTrigger aniTrigger)
    {
        // Resumes the interaction when another animation replaces it. Skipping the Interaction
        // trigger keeps the restart from triggering itself.
        if (aniTrigger != eAniTrigger.Interaction && _isOnInteractionAni)
            AniInteraction();
    }

    void OnUnitTransition(PlayerCommand command) => UIManager.Instance.DeleteUI(ID);

    void StopWatchingPlayer()
    {
        if (!EventManager.IsInstall)
            return;
        EventManager.Trigger.GetUnitTrigger().onPcAniEnter -= OnUnitAniEnter;
        EventManager.Trigger.GetUnitTrigger().onTransitCommand -= OnUnitTransition;
    }
}
