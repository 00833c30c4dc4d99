using Engine;

namespace VYRClient;

/// <summary>Opens the chat for typing when the player presses Enter.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasQuiet;

    // Opens the chat on Enter, unless the same key press has just closed a text field.
    void ILateFrame.LateFrame()
    {
        var isQuiet = !GameManager.IsTyping && !DigitKeyFocus.IsActive && !UIManager.Instance.IsLockStack();
        if (isQuiet && _wasQuiet && Input.WentDown(Key.Enter) && (UIManager.Instance.IsGameInFront || WidgetHudChatExpand.CanBeClicked))
            WidgetHudChatExpand.StartTyping();
        _wasQuiet = isQuiet;
    }
}
