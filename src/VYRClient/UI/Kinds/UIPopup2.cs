namespace VYRClient;

/// <summary>A popup on the middle of the three popup layers.</summary>
public abstract class UIPopup2 : UIBase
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
        AddChild(UIManager.eUIPanelType.Popup2, Object, true);
    }
}
