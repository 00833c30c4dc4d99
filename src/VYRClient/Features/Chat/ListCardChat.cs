using VYRShareLib;

namespace VYRClient;

/// <summary>One line in the chat panel.</summary>
public class ListCardChat : UIReuseCard
{
    /// <summary>Of the template's label: lines are cut to fit it.</summary>
    public const int FontSize = 20, TextWidth = 560;

    public bool IsHiddenName { get; private set; }

    public override void SetData(int index)
    {
        var line = ChatManager.Instance.GetCurrentChatData(index);
        IsHiddenName = line is { IsHiddenName: true };
        SetLabel("lbl_text", line?.BuildText);
    }

    public override void Refresh() { }

    protected override void OnInit() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.URL || string.IsNullOrEmpty(uiEvent.URL) || IsHiddenName && SiegeManager.instance.TimeState == eSiegeTimeState.BattleTime)
            return;
        if (UIManager.Instance.GetUI(UIName.WIDGET_HUD_CHAT_EXPAND) is WidgetHudChatExpand { IsShow: true } panel)
            panel.OnClickURL(uiEvent.URL);
    }
}
