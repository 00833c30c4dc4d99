namespace VYRClient;

/// <summary>Tells what the marks of a map mean.</summary>
public class PopupMapIconGuide : UIPopup2
{
    public override void OnEnableUI() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            Hide();
    }
}
