using Engine;

namespace VYRClient;

/// <summary>Opens the chat for typing when the player presses Enter. Does nothing while a window covers the chat.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasQuiet;

    // Ignores the press of Enter that has just closed a text field or a number pad: _wasQuiet is still false then.
    void ILateFrame.LateFrame()
    {
        var isQuiet = !GameManager.IsTyping && !DigitKeyFocus.IsActive && !UIManager.Instance.IsLockStack();
        if (isQuiet && _wasQuiet && Input.WentDown(Key.Enter) && (UIManager.Instance.IsGameInFront || WidgetHudChatExpand.CanBeClicked))
            WidgetHudChatExpand.StartTyping();
        _wasQuiet = isQuiet;
    }
}
