namespace VYRClient;

/// <summary>A window that hides all other windows of type <see cref="UIType.Window"/> when it is shown.</summary>
public abstract class UIWindow : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Window;
        isCanBackBtn = true;
        IsPlayOpenSound = true;
        openSoundId = UIName.sound_window_open;
        closeSoundId = UIName.sound_window_close;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Window, Object, setAnchor: true);
    }
}
