namespace VYRClient;

/// <summary>The map's legend: each icon with its meaning.</summary>
public class PopupMapIconGuide : UIPopup2
{
    /// <summary>Opens without the sound that the base class plays.</summary>
    public override void OnEnableUI() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            Hide();
    }
}
