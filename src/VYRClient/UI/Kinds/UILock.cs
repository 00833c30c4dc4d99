namespace VYRClient;

/// <summary>Covers the whole UI, and blocks the input of all windows below.</summary>
public abstract class UILock : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Lock;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Lock, Object, setAnchor: true);
    }
}
