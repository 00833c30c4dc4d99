namespace VYRClient;

/// <summary>Explains the icons of the map.</summary>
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
