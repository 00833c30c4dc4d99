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

    /// <summary>The player himself has left, by the cross or the back key. A fall, a journey or a lost connection only hides the window.</summary>
    public virtual void OnGivenUp() { }

    /// <summary>Opens what gave way to the window, once the player leaves it by the back key.</summary>
    public Action? LeadBack { protected get; set; }

    public override void Hide()
    {
        base.Hide();
        LeadBack = null;
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        OnGivenUp();
        if (LeadBack is not { } open)
            return;
        isPopStack = false;
        Hide();
        UIManager.Instance.RemoveStack(ID);
        open();
    }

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
