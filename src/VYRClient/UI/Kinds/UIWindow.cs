namespace VYRClient;

/// <summary>A window: showing one hides the others.</summary>
public abstract class UIWindow : UIBase
{
    /// <summary>Somebody serves the hero here while he stands there: neither keys nor the stick lead him away unseen.</summary>
    public virtual bool KeepsHero => false;

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Window;
        isCanBackBtn = true;
        IsPlayOpenSound = true;
        (openSoundId, closeSoundId) = (UIName.sound_window_open, UIName.sound_window_close);
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Window, Object, true);
    }
}
