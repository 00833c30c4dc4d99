using Engine;

namespace VYRClient;

/// <summary>Enter puts the caret into the chat, which it opens, while the game is in front or a click could do so.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasFree;

    // The Enter that has just closed a text box opens nothing: that is seen only in the frame before.
    void ILateFrame.LateFrame()
    {
        var isFree = (UIManager.Instance.IsGameInFront || WidgetHudChatExpand.CanBeClicked) && !UIManager.Instance.IsLockStack() && !GameManager.IsTyping;
        if (isFree && _wasFree && Input.WentDown(Key.Enter))
            WidgetHudChatExpand.StartTyping();
        _wasFree = isFree;
    }
}
