namespace VYRClient;

/// <summary>The opened chat with its input line.</summary>
public partial class WidgetHudChatExpand : UIVYRWidget
{
    public const string Path = "Hud/WidgetHudChatExpand"; // TODO(Chat)

    public static void OpenWithItemLink(VYRShareLib.Item? item) { } // TODO(Chat)

    /// <summary>Sends the line that is being typed.</summary>
    public void SubmitMsg() { }

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    public void SetWhisperTarget(string name, long charGuId) { } // TODO(Chat)
}
