namespace VYRClient;

/// <summary>The saved positions without the map, which a scroll opens.</summary>
public class PopupMemory : CardMapMemory
{
    /// <summary>Adds the popup to a panel. The base class leaves this to the window that shows the card.</summary>
    public override void Init(int uiID, string uiName)
    {
        base.Init(uiID, uiName);
        uiType = UIType.Popup;
        AddChild(UIManager.eUIPanelType.Popup2, Object, setAnchor: true);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        base.OnUIEvent(key, type, uiEvent);
        if (type == UIEventType.Click && key == "btn_close")
            Close();
    }

    protected override void OnInit()
    {
        base.OnInit();
        slotType = AsPopup;
        IsCanBackBtn = true;
    }
}
