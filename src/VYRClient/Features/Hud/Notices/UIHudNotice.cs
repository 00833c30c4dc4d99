namespace VYRClient;

/// <summary>News of the world. It lies with the HUD, so that windows and popups cover it.</summary>
public abstract class UIHudNotice : UIPopup3
{
    public override bool IsNews => true;

    public override void Init(int uiID, string uiName)
    {
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Widget, Object, true);
    }
}
