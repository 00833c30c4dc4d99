using Engine;

namespace VYRClient;

/// <summary>Base class of the guild's full-screen windows.</summary>
public abstract class WindowGuild : UIWindow
{
    protected PopupMenuSide? popupMenuSide;

    protected static GuildManager Guilds => GuildManager.instance;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this);
        SetMenuSide();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        if (popupMenuSide != null)
            popupMenuSide.Hide();
        UIManager.Hide<PopupGuildTooltip>();
    }

    protected virtual void SetMenuSide() { }

    /// <summary>Shows the side bar with the two tabs for players without a guild.</summary>
    protected void SetJoinAndCreateTabs()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        popupMenuSide.SetTab([Localization.Get("UIGuildJoin")!, Localization.Get("UIGuildCreate")!], [UIName.WINDOW_GUILD_JOIN, UIName.WINDOW_GUILD_CREATE]);
    }

    /// <summary>Shows the top bar, and selects a tab of the side bar.</summary>
    /// <param name="deletesWindowOnClose">true if the top bar's close button deletes this window, false if it hides the window</param>
    protected void ShowBars(int tab, VYRShareLib.eWebGuideType guide, bool deletesWindowOnClose)
    {
        PopupTopbar.SetTopBar(Localization.Get("UIGuild")!, ID, showMenuTab: false, guide, flushMemory: !deletesWindowOnClose, deleteOwner: deletesWindowOnClose);
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle(tab);
    }
}
