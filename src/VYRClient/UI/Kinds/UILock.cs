namespace VYRClient;

/// <summary>Covers everything and takes the touches of what lies beneath.</summary>
public abstract class UILock : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Lock;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Lock, Object, setAnchor: true);
    }
}
