using Engine;

namespace VYRClient;

/// <summary>Enter puts the caret into the chat, which it opens, while the game is in front or a click could do so.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasQuiet;

    // The Enter that has just closed a text or an amount opens nothing: that is seen only in the frame before.
    void ILateFrame.LateFrame()
    {
        var isQuiet = !GameManager.IsTyping && !DigitKeyFocus.AreRead && !UIManager.Instance.IsLockStack();
        if (isQuiet && _wasQuiet && Input.WentDown(Key.Enter) && (UIManager.Instance.IsGameInFront || WidgetHudChatExpand.CanBeClicked))
            WidgetHudChatExpand.StartTyping();
        _wasQuiet = isQuiet;
    }
}
