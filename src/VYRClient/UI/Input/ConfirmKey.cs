using Engine;

namespace VYRClient;

/// <summary>Enter presses the main button of the popup in front, so that nobody has to reach for the mouse to say yes.</summary>
public sealed class ConfirmKey : Component, ILateFrame
{
    /// <summary>A popup that has just come up gets no answer that was meant for something else.</summary>
    const double ReadingSeconds = 0.3;

    int _front;
    double _since;
    bool _wasTaken;

    void ILateFrame.LateFrame()
    {
        var front = UIManager.Instance.FrontStack();
        if (front != _front)
            (_front, _since) = (front, Clock.RealTime);
        // Fields and the number pad hear the key themselves, and may be gone by now.
        var isTaken = GameManager.IsTyping || PopupNumberPad.TakesKeys;
        if (Input.WentDown(Key.Enter) && !isTaken && !_wasTaken && !UIManager.Instance.IsLockStack() && Clock.RealTime - _since >= ReadingSeconds
            && UIManager.GetUI(front) is UIPopup2 or UIPopup3 && MainButton(UIManager.GetUI(front)!) is { } button)
            UIEvents.Click(button.Object);
        _wasTaken = isTaken;
    }

    /// <summary>None where there is a choice between two.</summary>
    static Button? MainButton(UIBase popup)
    {
        var buttons = popup.Object.AllInChildren<Button>().FindAll(static button => button.Style == "main" && button.IsEnabled && Seen.CanBePressed(button.Object));
        return buttons.Count == 1 ? buttons[0] : null;
    }
}
