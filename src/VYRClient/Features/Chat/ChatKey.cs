using Engine;

namespace VYRClient;

/// <summary>Opens the chat for typing when the player presses Enter. Works while no window is open, or while the chat can be clicked.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasQuiet;

    // The Enter key that has just closed a text field must not open the chat, so the state of the last frame counts too.
    void ILateFrame.LateFrame()
    {
        var isQuiet = !GameManager.IsTyping && !DigitKeyFocus.IsActive && !UIManager.Instance.IsLockStack();
        if (isQuiet && _wasQuiet && Input.WentDown(Key.Enter) && (UIManager.Instance.IsGameInFront || WidgetHudChatExpand.CanBeClicked))
            WidgetHudChatExpand.StartTyping();
        _wasQuiet = isQuiet;
    }
}
