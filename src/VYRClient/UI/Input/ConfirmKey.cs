using Engine;

namespace VYRClient;

/// <summary>Enter, and after a talk Space, presses the main button of the popup in front, or of a window that takes it, so that nobody has to reach for the mouse to say yes.</summary>
public sealed class ConfirmKey : Component, ILateFrame
{
    /// <summary>What comes up unasked, such as an invitation, is not accepted by somebody who was about to open the chat.</summary>
    const double AnsweredAfter = 0.3, UnaskedAnsweredAfter = 1.5;
    /// <summary>A popup so soon after a click or Escape, or after Enter in a field that confirms, on the number pad or in a talk, is the player's doing.</summary>
    const double DeedReach = 1;
    /// <summary>Whoever turns a talk's pages presses on: what is asked at its end is answered once the keys have been quiet so long.</summary>
    const double QuietAfterPages = 1;
    /// <summary>By then he has seen the question, and must not think that the game hangs.</summary>
    const double LongestQuiet = 2;

    /// <summary>Whoever types in a zone where no field has the caret means his line with the next Enter. Some of its letters may have brought up a question.</summary>
    public const double AnsweredAfterLetters = 5;
    /// <summary>Whoever has left a line so lately may press Escape once more, to close the chat.</summary>
    const double LineReach = 3;

    static int _answeredIn;

    int _front;
    double _acted, _answeredFrom, _turned = double.MinValue, _typed = double.MinValue, _wrote = double.MinValue;
    bool _wasTaken, _wasConfirming;

    /// <summary>Enter has a button to press, or has just pressed it.</summary>
    public static bool HasAnswer => _answeredIn == Clock.FrameCount || Asking(UIManager.Instance.FrontOpened()) is { } asking && MainButton(asking) != null;

    static ConfirmKey Own => UIManager.Instance.GetComponent<ConfirmKey>()!;

    /// <summary>A result or the like has come up unasked over the chat, and Escape would answer it unread.</summary>
    public static bool IsUnread(UIPopup popup) =>
        popup is { IsUnasked: true, NeedsClick: false } && popup.ID == Own._front && Clock.RealTime < Own._answeredFrom && Clock.RealTime - Own._wrote < LineReach;

    public static void OnPageTurned() => Own._turned = Clock.RealTime;

    static bool IsTypingInVain => GameManager.IsInZone && GameManager.TypedInto == null && Input.Pressed.Any(static key => key is >= Key.A and <= Key.Z and not (Key.W or Key.A or Key.S or Key.D or Key.E));

    void ILateFrame.LateFrame()
    {
        var now = Clock.RealTime;
        var isPressed = Input.WentDown(Key.Enter) || Input.WentDown(Key.Space) && (UIManager.Instance.TalkTakesKeys || UIManager.Instance.IsSpaceTaken);
        if (Input.Touches.Count > 0 || Input.WentDown(Key.Escape) || _wasConfirming && isPressed)
            _acted = now;
        if (GameManager.IsTyping)
            _wrote = now;
        if (IsTypingInVain)
            _typed = now;
        // What he clicks afterwards he means.
        else if (Input.Touches.Count > 0)
            _typed = double.MinValue;
        var front = UIManager.Instance.FrontOpened();
        if (front != _front)
        {
            var isAsked = now - _acted < DeedReach && UIManager.GetUI(front) is not UIPopup { IsUnasked: true };
            (_front, _answeredFrom) = (front, now + (isAsked ? AnsweredAfter : UnaskedAnsweredAfter));
        }
        var isForPages = isPressed && UIManager.Instance.IsAsking && now - _turned < QuietAfterPages && now - _answeredFrom < LongestQuiet;
        if (isForPages)
            _turned = now;
        // Fields, the number pad and talks hear the key themselves, and may be gone by now.
        var isTaken = GameManager.Instance.IsWaking || GameManager.IsTyping || PopupNumberPad.TakesKeys || UIManager.Instance.TalkTakesKeys;
        if (isPressed && !isForPages && !isTaken && !_wasTaken && (Lesson != null || !UIManager.Instance.IsLockStack()) && now >= _answeredFrom
            && Asking(front) is { } asking && MainButton(asking) is { } button)
        {
            _answeredIn = Clock.FrameCount;
            if (now - _typed < AnsweredAfterLetters)
            {
                Toast.Say("Answer_WasTyping");
            }
            else
            {
                var lesson = Lesson is { } asksForIt && asksForIt.AsksFor(button) ? asksForIt : null;
                UIEvents.Click(button.Object);
                if (lesson != null)
                    lesson.GoNextScene();
                _acted = now;
            }
        }
        _wasTaken = isTaken;
        _wasConfirming = PopupNumberPad.TakesKeys || UIManager.Instance.TalkTakesKeys || GameManager.TypedInto is { Confirms.Length: > 0 };
    }

    /// <summary>It locks the keys, but not what it has the player answer.</summary>
    static TutorialUiBase? Lesson => UIManager.Instance.isOnTutorial ? UIManager.Instance.GetUIList().Find(static ui => ui is TutorialUiBase { IsShow: true }) as TutorialUiBase : null;

    static UIBase? Asking(int front) => front == 0
        ? UIManager.Instance.GetUIList().Find(static ui => ui.IsShow && ui is UIWindow { TakesEnter: true })
        : UIManager.GetUI(front) is UIPopup { NeedsClick: false } popup ? popup : null;

    /// <summary>None where there is a choice between two.</summary>
    static Button? MainButton(UIBase popup)
    {
        var buttons = popup.Object.AllInChildren<Button>().FindAll(static button => button.Style == "main" && button.IsEnabled && (UIEvents.CanBePressed(button.Object) || Lesson is { } lesson && lesson.AsksFor(button)));
        return buttons.Count == 1 ? buttons[0] : buttons.Count == 0 && popup is UIWindow { EnterKey: { } key } ? PressableOf(popup, key) : null;
    }

    static Button? PressableOf(UIBase window, string key) =>
        window.GetUIEventObject<Button>(key) is { IsEnabled: true } button && UIEvents.CanBePressed(button.Object) ? button : null;
}
