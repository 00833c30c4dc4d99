using Engine;

namespace VYRClient;

/// <summary>One line in the chat panel.</summary>
public class ListCardChat : UIReuseCard
{
    public bool IsHiddenName { get; private set; }

    public override void SetData(int index)
    {
        ChatManager.Instance.MAX_CHAT_IDX = index;
        RefreshUI(ChatManager.Instance.GetCurrentChatData(index));
    }

    public void RefreshUI(ChatMsgData? line)
    {
        IsHiddenName = line is { IsHiddenName: true };
        SetLabel("lbl_text", line?.BuildText);
    }

    /// <summary>Returns the font and width of the card's label. False without a label.</summary>
    public bool TryGetTextInfo(out ChatManager.SplitTextInfo info)
    {
        var label = Object.GetInChildren<Label>(inactiveToo: true);
        info = label != null ? new((int)label.FontSize, (int)label.Width, isBold: false) : default;
        return label != null;
    }

    public void PushCard() => OnPushMemoryPool();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.URL || string.IsNullOrEmpty(uiEvent.URL))
            return;
        // Ignores clicks on a disguised speaker's line in a siege battle, because they would reveal the speaker.
        if (IsHiddenName && SiegeManager.instance.TimeInfo.IsBattleTime)
            return;
        if (UIManager.Shown<WidgetHudChatExpand>() is { } panel)
            panel.OnClickURL(uiEvent.URL);
    }
}
