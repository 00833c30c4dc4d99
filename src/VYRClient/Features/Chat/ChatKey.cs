using Engine;

namespace VYRClient;

/// <summary>Enter puts the caret into the chat, which it opens, while nothing else waits for a key.</summary>
public sealed class ChatKey : Component, ILateFrame
{
    bool _wasFree;

    static bool IsFree => !GameManager.IsTyping && !UIManager.Instance.IsLockStack() && !UIManager.Instance.IsHiddenForScene
        && UIManager.Instance.FrontTakingKeys() is var front && (front == 0 || UIManager.Shown<WidgetHudChatExpand>() is { } panel && front == panel.ID);

    // Late, so that the field does not take the same key for a line's end; and what this key has just closed does not open the chat.
    void ILateFrame.LateFrame()
    {
        var isFree = IsFree;
        if (_wasFree && isFree && Input.WentDown(Key.Enter))
            WidgetHudChatExpand.StartTyping();
        _wasFree = isFree;
    }
}
