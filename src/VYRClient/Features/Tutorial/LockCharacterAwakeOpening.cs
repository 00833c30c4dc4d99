/*
 * Plays a letter in four phases: it fades in, two talks follow, and it fades out before the UI is
 * deleted. Enter is the only place that changes the phase, and it sets the visible widgets and the
 * animations to match. Clicks and the back key call Enter to move forward, while EachFrame reacts
 * to the end of an animation. OnInit has to run before the first Enter, which uses the widgets
 * found there.
 */
using Engine;

namespace VYRClient;

/// <summary>The letter that invites the player to the awakening.</summary>
public class LockCharacterAwakeOpening : UILock, ITutorialOverlay, IEachFrame
{
    /// <summary>
    /// The order matters, because the back key moves on by adding 1 to the phase. MailOut must stay
    /// last.
    /// </summary>
    public enum Phase { MailReceive, NpcTalk, AwakenNpcTalk, MailOut }

    const string MailInKey = "mail_fade_in", MailOutKey = "mail_fade_out", NpcTalkKey = "npc_talk", AwakenNpcTalkKey = "awaken_npc_talk";

    ClipPlayer _mailFadeInAni = null!, _mailFadeOutAni = null!;
    TouchArea _mailTouch = null!;

    public Phase _phase { get; private set; }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Enter(Phase.MailReceive);
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        base.OnStackBackBtn(ref isPopStack);
        // Prevents the default close, because the back key goes through the letter's phases first.
        isPopStack = false;
        // In NpcTalk (1) the back key leads to AwakenNpcTalk (2). MailOut (3) has no successor, so
        // there the key closes the letter without waiting for the fade-out.
        if (_phase == Phase.MailOut)
            Close();
        else
            Enter(_phase + 1);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Does not check the event type, because these widgets raise only clicks and double clicks.
        switch (key)
        {
            case MailInKey: Enter(Phase.NpcTalk); break;
            case "npc_talk_touch_rect": Enter(Phase.AwakenNpcTalk); break;
            // The second talk stays visible during MailOut, so without this condition another
            // click could start the fade-out again.
            case "awaken_npc_talk_touch_rect" when _phase != Phase.MailOut: Enter(Phase.MailOut); break;
        }
    }

    protected override void OnAutoClose()
    {
        base.OnAutoClose();
        Close();
    }

    protected override void OnInit()
    {
        _mailFadeInAni = GetUIEventObjectMust<ClipPlayer>(MailInKey);
        _mailFadeOutAni = GetUIEventObjectMust<ClipPlayer>(MailOutKey);
        // The same key yields both the fade-in animation and the touch area of the letter.
        _mailTouch = GetUIEventObjectMust<TouchArea>(MailInKey);
        IsCanBackBtn = true;
    }

    void IEachFrame.EachFrame()
    {
        // The letter accepts a click only after it has faded in. Enter turns the touch area off
        // again, so it works in the first phase only.
        if (_phase == Phase.MailReceive && !_mailFadeInAni.IsPlaying)
            _mailTouch.Enabled = true;
        else if (_phase == Phase.MailOut && !_mailFadeOutAni.IsPlaying)
            Close();
    }

    void Enter(Phase phase)
    {
        _phase = phase;
        _mailTouch.Enabled = false;
        SetVisible(MailInKey, phase != Phase.MailOut);
        SetVisible(MailOutKey, phase == Phase.MailOut);
        SetVisible(NpcTalkKey, phase == Phase.NpcTalk);
        // Keeps the second talk on the screen while the letter fades out.
        SetVisible(AwakenNpcTalkKey, phase is Phase.AwakenNpcTalk or Phase.MailOut);
        // The back key can leave MailReceive during the fade-in. The animation then jumps to its
        // end, so that the letter is fully shown behind the talk. After a click it has already
        // ended, and no jump is needed.
        if (phase == Phase.MailReceive)
            _mailFadeInAni.Play(MailInKey);
        else if (phase == Phase.NpcTalk && _mailFadeInAni.IsPlaying)
            _mailFadeInAni.Seek(normalizedTime: 1);
        else if (phase == Phase.MailOut)
            _mailFadeOutAni.Play(MailOutKey);
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);
}
