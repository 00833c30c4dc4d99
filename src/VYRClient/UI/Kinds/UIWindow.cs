namespace VYRClient;

/// <summary>A window: showing one hides the others.</summary>
public abstract class UIWindow : UIBase
{
    /// <summary>Enter presses its main button while no popup is open.</summary>
    public virtual bool TakesEnter => false;

    /// <summary>The key of what Enter presses where the window shows no main button.</summary>
    public virtual string? EnterKey => null;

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
