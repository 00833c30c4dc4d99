using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Enter is the key of the chat's button: it puts the caret into the chat, which it opens, while nothing else waits for a key. What is only read,
/// such as a card or a tooltip, waits for none.
/// </summary>
public sealed class ChatKey : Component, ILateFrame
{
    readonly List<SceneObject> _hits = [];
    int _front;
    bool _wasFree;

    static UIManager UI => UIManager.Instance;
    static bool IsFree => !GameManager.IsTyping && !UI.IsLockStack() && !UI.IsHudHidden && !UI.TalkTakesKeys && !PopupNumberPad.TakesKeys;

    // Late, so that the field does not take the same key for a line's end; and what this key has just closed does not open the chat.
    void ILateFrame.LateFrame()
    {
        var (isFree, front) = (IsFree, UI.FrontTakingKeys());
        var isPressed = Input.WentDown(Key.Enter);
        if (_wasFree && isFree && front == _front && isPressed && LeavesEnter(front))
            WidgetHudChatExpand.StartTyping();
        (_wasFree, _front) = (isFree, front);
    }

    bool LeavesEnter(int front)
    {
        var panel = UIManager.Shown<WidgetHudChatExpand>();
        if (front == 0 || panel != null && front == panel.ID)
            return true;
        if (ConfirmKey.HasAnswer)
            return false;
        return panel != null ? IsInSight(panel.CurrentLine) : UIManager.Shown<WidgetActionBtnBottom>() is { } bottom && IsInSight(bottom.GetUIEventObjectMust<Widget>("btn_chat"));
    }

    /// <summary>Nobody types under a window, not even where it leaves a strip of the line free.</summary>
    bool IsInSight(Widget line) => IsInSight(line, 0.1f) && IsInSight(line, 0.5f) && IsInSight(line, 0.9f);

    /// <summary>A bare cover hides nothing: it waits for the click that closes a tooltip.</summary>
    /// <param name="part">of the way from the lower left to the upper right</param>
    bool IsInSight(Widget line, float part)
    {
        if (UICamera.Current == null)
            return false;
        var corners = line.WorldCorners;
        _hits.Clear();
        UIEvents.HitsAt(UICamera.Current.WorldToScreenPoint(Vector3.Lerp(corners.LowerLeft, corners.UpperRight, part)), _hits);
        var top = _hits.Find(hit => hit.Transform.IsUnder(line.Transform) || hit.GetComponent<Sprite>() != null || hit.GetComponent<Label>() != null);
        return top != null && top.Transform.IsUnder(line.Transform);
    }
}
