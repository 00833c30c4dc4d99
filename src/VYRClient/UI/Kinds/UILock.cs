namespace VYRClient;

/// <summary>A window on the topmost layer, above all popups.</summary>
public abstract class UILock : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Lock;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Lock, Object, setAnchor: true);
    }
}
