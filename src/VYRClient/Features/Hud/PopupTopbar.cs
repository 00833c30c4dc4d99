using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The top bar of full-screen windows. While it is visible, the HUD and the world are hidden.</summary>
public partial class PopupTopbar : UIPopup3
{
    const string MileageKey = "obj_mileage", ScreenKey = "spr_screen";
    const string BtnCloseKey = "btn_close", BtnGuideUIEventKey = "btn_guide";
    /// <summary>Depth of the character's panel. Low, so that popups cover the panel.</summary>
    const int StatusPanelDepth = 1;
    /// <summary>Width of the decorative image's faded edge, in canvas units. The title overlaps this edge.</summary>
    const float BandFadeWidth = 90;

    Coroutine? coWaitFlush;
    /// <summary>Title of the window that owns the bar.</summary>
    string uiName = "";

    /// <summary>Id of the window that owns the bar; 0 for none.</summary>
    int uiID;

    /// <summary>Component with the path of the bar's decorative image, cached for the window with the id <see cref="_pictureOwner"/>.</summary>
    WindowPicture? _picture;
    int _pictureOwner;
    /// <summary>Whether <see cref="OnBtnClose"/> deletes the window that owns the bar. Otherwise, it only hides the window.</summary>
    bool isDeleteUI;
    bool isInit;
    WidgetHudCharacterStatus? widgetCharStatus;
    PopupToolTip.eToolTipTab toolTipTab;
    eWebGuideType webGuideType;
    /// <summary>The position in the bar for the character's panel.</summary>
    Transform? tmMyOrder;

    /// <summary>Shows the bar for the window <paramref name="ownerId"/>, and hides all other windows.</summary>
    public static PopupTopbar? SetTopBar(string title, int ownerId, bool showMenuTab, eWebGuideType guideType, bool flushMemory, bool deleteOwner)
    {
        var bar = UIManager.Open<PopupTopbar>();
        if (bar == null)
            return null;
        bar.uiName = title;
        bar.uiID = ownerId;
        bar.webGuideType = WebGuide.HasURL(guideType) ? guideType : eWebGuideType.None;
        bar.isDeleteUI = deleteOwner;
        // Hides other windows before showing the tabs, because hiding a window can also hide the tabs.
        UIManager.Instance.AllHide(UIType.Window, UIManager.GetUI(ownerId));
        bar.RefreshInfo();
        if (showMenuTab && UIManager.Find<PopupMenuTab>() is { } tabs)
            tabs.Show();
        if (flushMemory)
        {
            bar.coWaitFlush?.Stop();
            bar.coWaitFlush = bar.StartCoroutine(bar.CoWaitFlush());
        }
        return bar;
    }

    /// <summary>Changes the page that the guide button opens. False if the bar is hidden or the page has no address.</summary>
    public static bool ChangeWebGuideType(eWebGuideType guideType)
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar == null || !bar.IsShow || (guideType != eWebGuideType.None && !WebGuide.HasURL(guideType)))
            return false;
        bar.webGuideType = guideType;
        bar.RefreshInfo();
        return true;
    }

    public static void HideTopBar()
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar != null)
            bar.Hide();
        HideMenuTab();
    }

    /// <summary>Hides the bar if the window <paramref name="ownerId"/> owns it.</summary>
    public static void HideTopBar(int ownerId)
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar == null || bar.uiID != ownerId || ownerId == 0)
            return;
        HideTopBar();
        UIManager.Instance.RemoveStack(ownerId); // the back key must not close this window again
    }

    /// <summary>Closes the window <typeparamref name="T"/> and the top bar, if the window owns the bar.</summary>
    public static void Close<T>() where T : UIBase
    {
        var owner = UIManager.Find<T>();
        var bar = UIManager.Find<PopupTopbar>();
        if (owner != null && bar != null)
            bar.CloseUI(owner.ID);
    }

    public static void CloseUI()
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar != null)
            bar.OnBtnClose();
    }

    public void CloseUI(int ownerId)
    {
        if (ownerId == uiID)
            OnBtnClose();
    }

    public static void SetWidgetAlpha(float alpha)
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar != null)
            bar.SetWidgetAlpha("obj_topbar", alpha);
    }

    public void ShowMileage(bool isShow) => SetVisible(MileageKey, isShow);

    /// <summary>Closes the bar and the window that owns it.</summary>
    public void OnBtnClose()
    {
        var owner = UIManager.GetUI(uiID);
        if (owner != null)
        {
            UIManager.Instance.RemoveStack(uiID);
            var isDelete = isDeleteUI;
            // Clears the owner's id, so that closing the owner does not hide the bar before the end of this method.
            uiID = 0;
            if (isDelete)
                UIManager.Instance.DeleteUI(owner.ID);
            else
                owner.Hide();
        }
        HideMenuTab();
        Hide();
    }

    public void OnBtnBack() => UIManager.Instance.OnBtnBack();
    public void OnBtnWebGuide() => WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), webGuideType);
    [PublicAPI] public void OnBtnGuide() => PopupToolTip.Show(toolTipTab);

    [PublicAPI] public void OnBtnRena() => HudUtil.Toggle<PopupHudRena>();

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy && isInit)
            RefreshInfo();
    }

    public override void Delete()
    {
        base.Delete();
        if (widgetCharStatus != null)
            UIManager.Instance.DeleteUI(widgetCharStatus.ID);
    }

    /// <summary>Hides the HUD and the world. Skips the base method, which would play the opening sound.</summary>
    public override void OnEnableUI()
    {
        var hud = UIZoneHUD.GetInstance();
        if (hud != null)
        {
            hud.HideWidgetUI();
            hud.ReleaseUI(); // hides its tooltips and popups
        }
        if (isInit && widgetCharStatus != null && ZonePlayer.IsInstall)
            widgetCharStatus.SetMyCharacter(ZonePlayer.Instance.PC);
        ShowMileage(false);
        EnableWorld(false);
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting || !UIManager.IsInitialized())
            return;
        var hud = UIZoneHUD.GetInstance();
        if (hud != null)
            hud.ShowWidgetUI();
        toolTipTab = PopupToolTip.eToolTipTab.None;
        isDeleteUI = false;
        uiName = "";
        coWaitFlush?.Stop();
        coWaitFlush = null;
        SetVisible(ScreenKey, false);
        EnableWorld(true);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == BtnCloseKey)
            OnBtnClose();
        else if (key == "btn_back")
            OnBtnBack();
        else if (key == BtnGuideUIEventKey)
            OnBtnWebGuide();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        tmMyOrder = GetUIEventObject<Transform>("obj_myorder");
        if (widgetCharStatus == null)
            widgetCharStatus = MakeStatus();
        isInit = true;
    }

    WidgetHudCharacterStatus? MakeStatus()
    {
        var status = UIManager.Instance.CreateUI<WidgetHudCharacterStatus>();
        if (status == null)
            return null;
        status.ShowBuffDebuff(false);
        status.SetParent(tmMyOrder); // the position in the bar
        status.SetPanelDepth(StatusPanelDepth);
        status.CurrencyHide();
        status.Show();
        WidgetHudCharacterStatus.RefreshDropStatic(); // updates the button for lost items
        return status;
    }

    void RefreshInfo()
    {
        SetLabel("lbl_title", uiName);
        ShowBandPicture();
        UpdateAnchor(BtnGuideUIEventKey);
        SetVisible(BtnGuideUIEventKey, webGuideType != eWebGuideType.None);
        if (widgetCharStatus != null)
            widgetCharStatus.Refresh();
        if (!AccountInfo.IsInstall || AccountInfo.Instance.userInfo is not { } account || AccountInfo.Instance.GetCurrentCharaceter() is not { } character)
            return;
        SetLabel("lbl_gold", character.gold.ToStringCurrency());
        SetLabel("lbl_cash", account.GetCash().ToStringCurrency());
        SetLabel("lbl_mileage", account.mileage.ToStringCurrency());
    }

    /// <summary>Shows the decorative image of the window that owns the bar.</summary>
    void ShowBandPicture()
    {
        if (_picture == null || _pictureOwner != uiID)
        {
            var owner = UIManager.GetUI(uiID);
            _picture = owner != null ? owner.Object.GetInChildren<WindowPicture>(inactiveToo: true) : null;
            _pictureOwner = uiID;
        }
        var band = GetUIEventObject<TextureWidget>("tex_place");
        if (band == null)
            return;
        band.MainTexture = _picture != null ? UIResources.Load<Texture>(_picture.Band) : null;
        if (GetUIEventObject<Label>("lbl_title") is { } title)
            band.Transform.LocalPosition = new(title.OwnSize.X - BandFadeWidth, 0, 0);
    }

    static void HideMenuTab()
    {
        if (UIManager.Find<PopupMenuTab>() is { } tabs)
            tabs.HideUI();
    }

    static void EnableWorld(bool isOn)
    {
        if (ZoneCameraMain.IsInstall && ZoneCameraMain.Instance.mainCam != null)
            ZoneCameraMain.Instance.EnableMainCamera(isOn);
    }

    /// <summary>Starts a soft memory flush. The screen stays uncovered, because a soft flush returns no coroutine to wait for.</summary>
    IEnumerator CoWaitFlush()
    {
        var flush = GameManager.Instance.FlushMemory(soft: true);
        SetVisible(ScreenKey, true);
        while (flush is { IsDone: false })
            yield return null;
        SetVisible(ScreenKey, false);
        coWaitFlush = null;
    }
}
