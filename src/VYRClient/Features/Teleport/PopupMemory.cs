namespace VYRClient;

/// <summary>The saved places without the map, as a scroll opens them.</summary>
public class PopupMemory : CardMapMemory
{
    /// <summary>Unlike a card it has no window to hang in.</summary>
    public override void Init(int uiID, string uiName)
    {
        base.Init(uiID, uiName);
        uiType = UIType.Popup;
        AddChild(UIManager.eUIPanelType.Popup2, Object, true);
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
        slotType = 2;
        IsCanBackBtn = true;
    }
}
