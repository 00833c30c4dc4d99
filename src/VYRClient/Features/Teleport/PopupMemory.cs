namespace VYRClient;

/// <summary>The list of saved positions as a popup of its own, without the map.</summary>
public class PopupMemory : CardMapMemory
{
    /// <summary>Initializes the list as a popup, and adds it to the popup panel.</summary>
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
