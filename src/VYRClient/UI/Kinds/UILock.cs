namespace VYRClient;

/// <summary>A window on the topmost layer, above all popups. Most of these windows fill the screen, and block the input of the UI below.</summary>
public abstract class UILock : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Lock;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Lock, Object, setAnchor: true);
    }
}
