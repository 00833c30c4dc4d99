namespace VYRClient;

/// <summary>A popup on the topmost of the three popup layers.</summary>
public abstract class UIPopup3 : UIBase
{
    public bool mModal;
    public bool IsModal => mModal;

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Popup;
        isCanBackBtn = true;
        IsPlayOpenSound = true;
        openSoundId = UIName.sound_popup_open;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Popup3, Object, true);
    }
}
