using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// The bar over full-screen windows: title, money, guide and the way out. It belongs to the window that shows it. While it is
/// there, the HUD and the world are not.
/// </summary>
public partial class PopupTopbar : UIPopup3
{
    const string MileageKey = "obj_mileage", ScreenKey = "spr_screen";
    const string BtnCloseKey = "btn_close", BtnGuideUIEventKey = "btn_guide";
    /// <summary>Within the bar: popups dim it with the rest.</summary>
    const int StatusPanelDepth = 1;
    /// <summary>So much of the picture at its left is too faint to disturb the title.</summary>
    const float PlaceFade = 90;

    Coroutine? coWaitFlush;
    string uiName = "";

    /// <summary>The window that owns the bar, and whether closing deletes it.</summary>
    int uiID;

    /// <summary>Of the window that owned the bar when it was looked for.</summary>
    WindowPicture? _picture;
    int _pictureOwner;
    bool isDeleteUI, isInit;
    WidgetHudCharacterStatus? widgetCharStatus;
    PopupToolTip.eToolTipTab toolTipTab;
    eWebGuideType webGuideType;
    Transform? tmMyOrder;

    /// <summary>Shows the bar for a window; one that had it before loses it.</summary>
    public static PopupTopbar? SetTopBar(string title, int ownerId, bool showMenuTab, eWebGuideType guideType, bool flushMemory, bool deleteOwner)
    {
        var bar = UIManager.Open<PopupTopbar>();
        if (bar == null)
            return null;
        bar.uiName = title;
        bar.uiID = ownerId;
        bar.webGuideType = WebGuide.HasURL(guideType) ? guideType : eWebGuideType.None;
        bar.isDeleteUI = deleteOwner;
        // The window before this one takes its side tabs along.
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

    /// <summary>Hides the bar when it belongs to this window.</summary>
    public static void HideTopBar(int ownerId)
    {
        var bar = UIManager.Find<PopupTopbar>();
        if (bar == null || bar.uiID != ownerId || ownerId == 0)
            return;
        HideTopBar();
        UIManager.Instance.RemoveStack(ownerId);
    }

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

    /// <summary>Closes the window and the bar with it.</summary>
    public void OnBtnClose()
    {
        var owner = UIManager.GetUI(uiID);
        if (owner != null)
        {
            UIManager.Instance.RemoveStack(uiID);
            var isDelete = isDeleteUI;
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
    public void OnBtnGuide() => PopupToolTip.Show(toolTipTab);

    public void OnBtnRena() => HudUtil.Toggle<PopupHudRena>();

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

    /// <summary>The bar opens without a sound of its own.</summary>
    public override void OnEnableUI()
    {
        var hud = UIZoneHUD.GetInstance();
        if (hud != null)
        {
            hud.HideWidgetUI();
            hud.ReleaseUI();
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
        status.SetParent(tmMyOrder);
        status.SetPanelDepth(StatusPanelDepth);
        status.CurrencyHide();
        status.Show();
        WidgetHudCharacterStatus.RefreshDropStatic();
        return status;
    }

    void RefreshInfo()
    {
        SetLabel("lbl_title", uiName);
        ShowPlace();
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

    /// <summary>Each window brings the picture of its trade. It comes out of the wood where the title ends.</summary>
    void ShowPlace()
    {
        if (_picture == null || _pictureOwner != uiID)
        {
            var owner = UIManager.GetUI(uiID);
            _picture = owner != null ? owner.Object.GetInChildren<WindowPicture>(true) : null;
            _pictureOwner = uiID;
        }
        var place = GetUIEventObject<TextureWidget>("tex_place");
        if (place == null)
            return;
        place.MainTexture = _picture != null ? UIResources.Load<Texture>(_picture.Band) : null;
        if (GetUIEventObject<Label>("lbl_title") is { } title)
            place.Transform.LocalPosition = new(title.OwnSize.X - PlaceFade, 0, 0);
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

    IEnumerator CoWaitFlush()
    {
        var flush = GameManager.Instance.FlushMemory(true);
        SetVisible(ScreenKey, true);
        while (flush is { IsDone: false })
            yield return null;
        SetVisible(ScreenKey, false);
        coWaitFlush = null;
    }
}
