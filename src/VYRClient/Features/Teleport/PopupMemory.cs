namespace VYRClient;

/// <summary>The saved places without the map, as a scroll opens them.</summary>
public class PopupMemory : CardMapMemory
{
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
