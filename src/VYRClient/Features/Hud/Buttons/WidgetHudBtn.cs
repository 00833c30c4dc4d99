/*
 * Routes input on the HUD's main buttons and keeps them in step with the zone, the screen width
 * and the game's events. OnInit gives the buttons their first state and then sets isInit, which
 * Refresh waits for. OnEnableUI starts the battery loop and subscribes to item, bingo and resize
 * events; OnDisableUI removes the same handlers, so the two must stay paired. OnUIEvent treats the
 * attack button apart, and sends other clicks first to OnClick and then to the base class.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The main buttons of the HUD: menu, bag, shop, events, attack, and the buttons around the radar.</summary>
[OptionalKeys("btn_fieldraidboss_infoboard", "btn_ranking", "btn_make", "btn_nexttarget", "btn_nexttarget_pressed", "btn_nextTargetCancel",
    "btn_village")]
public partial class WidgetHudBtn : WidgetActionBtn
{
    const int CameraPresets = 4;

    const eWebGuideType PublisherEventPage = (eWebGuideType)10000;

    /// <summary>
    /// Set at the end of OnInit. Refresh returns early until then, so it does not touch buttons
    /// whose first state is not set yet.
    /// </summary>
    bool isInit;

    /// <summary>False while the debug button hides the HUD.</summary>
    public static bool bShowWidget { get; private set; } = true;

    public void RefreshBtnState()
    {
        // Without an installed scene loader, zone is null: the dungeon exit is hidden, and the
        // raid boss board, if this layout has one, is shown.
        var zone = SceneLoader.IsInstall ? SceneLoader.Instance.GetZoneData() : null;
        var isTutorial = zone is { isTutorial: true };
        SetVisible("btn_exitdungeon", zone is not null && zone.IsInstanceDungeon() && !isTutorial);
        SetVisible("btn_exitfieldlayer", false);
        if (TryGetUIEventObject("btn_fieldraidboss_infoboard", out var board))
            board.Object.SetActive(!isTutorial);
    }

    /// <summary>Runs when the player has left a layer, which is an instanced copy of an open-world zone.</summary>
    public void OnExitFieldLayer() => RefreshBtnState();

    [PublicAPI] public void UpdateFieldLayer() => RefreshBtnState();

    public void SetVisibleUIBtn(string key, bool visible) => SetVisible(key, visible);

    /// <summary>Hides the HUD, or shows it again.</summary>
    public void OnBtnDebug()
    {
        bShowWidget = !bShowWidget;
        var hud = UIZoneHUD.GetInstance();
        if (hud == null)
            return;
        if (bShowWidget)
            hud.ShowWidgetUI();
        else
            hud.HideWidgetUI();
    }

    [PublicAPI] public void ShowCheatMan() => SetVisible("btn_cheat", !GetVisible("btn_cheat"));

    [Operation]
    public void OnBtnCheat() => HudUtil.Toggle<WidgetCheat>();

    /// <summary>Shows or hides the debug button and the bug capture button, for developers.</summary>
    [PublicAPI]
    public void ShowBtnUIDisable()
    {
        SetVisible("btn_debug", !GetVisible("btn_debug"));
        // Read after the line above has changed btn_debug, so both buttons end up in the same
        // state.
        SetVisible("btn_bug_capture", GetVisible("btn_debug"));
    }

    public override void Show()
    {
        base.Show();
        // The button starts hidden on each showing; RefreshDrop shows it again if the drop bag
        // holds something.
        SetVisible("btn_drop", false);
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy || !isInit)
            return;
        RefreshBtnState();
        RefreshBadge_Inventory();
        RefreshBadge_Dashboard_BMShop();
        RefreshBadge_Event();
        // Uses the stored count, so a refresh needs no new request to the server.
        ShowPetRemixWidget(petRemixCount > 0, petRemixCount);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Stops the loop of an earlier enabling, so that two battery loops do not run side by
        // side.
        HudUtil.Stop(ref coUpdateBatteryInfo);
        coUpdateBatteryInfo = StartCoroutine(CoUpdateBatteryInfo());
        InitJPad();
        SetVisible("btn_cheat", false);
        CountBtnOff(); // hides the counterattack button
        EventManager.Trigger.onItemListener += OnItemEvent;
        GameManager.Instance.bingoInfo.onChanged += UpdateBingoReddot;
        Screen.Resized += FoldWhereNarrow;
        // A resize while the widget was disabled raised no call here, so the width is checked once
        // by hand after subscribing.
        FoldWhereNarrow();
    }

    public override void OnDisableUI()
    {
        // A manager may not be installed when the widget is disabled, so each is checked before
        // its Instance is used.
        if (EventManager.IsInstall)
            EventManager.Trigger.onItemListener -= OnItemEvent;
        if (GameManager.IsInstall)
            GameManager.Instance.bingoInfo.onChanged -= UpdateBingoReddot;
        Screen.Resized -= FoldWhereNarrow;
        ForgetAttacker();
        base.OnDisableUI();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_attack")
        {
            // OnAttackBtnEvent gets all event types of this button, not only clicks, and decides
            // whether this one attacks. Events of btn_attack are not passed on to the base class.
            var attacksNow = OnAttackBtnEvent(type);
            if (!attacksNow)
                return;
            AttackEffectPlay();
            ZonePlayer.Instance.ManualNormalAttack();
        }
        else if (type == UIEventType.Click)
        {
            OnClick(key);
            base.OnUIEvent(key, type, uiEvent);
        }
    }

    protected override void OnInit()
    {
        SetVisible("eff_attack", false);
        SetVisible("eff_counter", false);
        SetVisible("eff_raceDmgBullet", false);
        // Does nothing while there is no account. In that case _wasNarrow stays unset, so a later
        // call from OnEnableUI or a resize still does the work.
        FoldWhereNarrow();
        // Shows only obj_cameraPreset0 until the player selects a preset.
        SetCameraPreset(-1);
        SetVisible("obj_cameraPreset0", true);
        ListenToAnnouncements();
        SetVisible("btn_debug", false);
        SetVisible("btn_bug_capture", false);
        // Despite its name, btn_sdk_kr contains the notice button for all countries. btn_sdk_tw is empty.
        SetVisible("btn_sdk_kr", true);
        SetVisible("btn_sdk_tw", false);
        if (GameConfig.IsKorea)
            AdjustOfferwallButtonPosition();
        ShowItemRestoreWidget(false, endTime: null);
        isInit = true;
    }

    protected override void OnDestroyed()
    {
        StopListeningToAnnouncements();
        if (bTemporaryTarget != null)
            Destroy(bTemporaryTarget);
    }

    /// <summary>Handles the buttons of this class. The base class handles common ones, such as inventory and jump.</summary>
    void OnClick(string key)
    {
        // Unlisted keys have no effect here. OnUIEvent passes the key on to the base class in both
        // cases, so a key handled in both places would act twice.
        switch (key)
        {
            case "btn_counter": OnBtnCounter(); break;
            case "btn_drop": OnBtnDrop(); break;
            case "btn_PetRemix": PopupPetRemix.RequestToServerOpen(); break;
            case BtnItemRestoreUIEventKey: PopupItemRestoration.RequestItemRestorationInfo(); break;
            case "btn_quaterview": OnBtnCameraPreset(); break;
            case "btn_webevent": UIManager.Open<WindowEvent>(); break;
            case "btn_popup_event_daily": OnBtnDailyEvent(); break;
            case "btn_exitfieldlayer": OnBtnExitFieldLayer(); break;
            case "btn_fieldraidboss_infoboard": HudUtil.Toggle(UIName.POPUP_HUD_FIELD_RAIDBOSS); break;
            case "btn_dashboard": OnBtnDashboard(); break;
            case "btn_debug": OnBtnDebug(); break;
            case "btn_ranking": UIManager.Open<WindowRanking>(); break;
            case "btn_make": UIManager.Open<WindowCraft>(); break;
            case "btn_nexttarget" or "btn_nexttarget_pressed": ShowNextTarget(isPressed: true); break;
            case "btn_nextTargetCancel": ShowNextTarget(isPressed: false); break;
            case "btn_village": OnBtnVillage(); break;
            case "btn_memory": OnBtnMemory(); break;
            case "btn_bmShop": WindowBmShop.OpenShop(); break;
            case "btn_tutorial_help": PopupToolTip.Show(PopupToolTip.eToolTipTab.Hud); break;
            case "btn_sdk_notice" when !GameManager.Instance.IsSafeBattery: PlatformManager.Instance.ShowNotice(); break;
            case "btn_capture": PlatformManager.Instance.OnScreenShotAlbum(); break;
            case "btn_sdk_open": OpenDrawer(true); break;
            case "btn_sdk_close": OpenDrawer(false); break;
            case "btn_bug_capture": GameManager.Instance.SaveDebugScreenshotAndLog(); break;
            case "btn_popup_event_web": OnBtnOzuWebEvent(); break;
            case "btn_popup_Offerwall": PlatformManager.Instance.ShowOfferwall(); break;
            case "btn_bingo": PopupBingo.AskForBoard(); break;
        }
    }

    static void OnBtnDashboard()
    {
        var hud = UIZoneHUD.GetInstance();
        if (hud != null)
            hud.ReleaseUI(); // hides its tooltips and popups
        // Hides the inventory, because it would cover the menu.
        UIManager.Hide<PopupInventory>();
        UIManager.Open<WidgetMenu>();
    }

    static void OnBtnDailyEvent()
    {
        if (WebEventManager.instance.IsEventPeriod(eEventType.Attendance7daysEvent))
            WebEventManager.instance.ShowAttendancePopup_Special_7Days();
        else
            Toast.Say("UI_Event_7Days_NotDate");
    }

    static void OnBtnExitFieldLayer()
    {
        // Asks first; ExitFieldLayerResult sends the request only after Ok. In a zone of another
        // type, or without zone data, the click does nothing.
        if (SceneLoader.Instance.GetZoneData() is { zoneType: ZoneSettingData.eZoneType.Field })
            HudUtil.Confirm("UIQuestFieldLayerExit", ExitFieldLayerResult);
    }

    static void ExitFieldLayerResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            NetworkManager.Instance.SendPacket(new CS_SyncEventFieldLayerLeave());
    }

    static void OnBtnMemory()
    {
        var opens = !UIManager.IsShown<PopupInputMemory>();
        // The check for a new teleport point applies only when the popup is about to open. If it
        // is already shown, the check is skipped and the click goes straight to Toggle.
        if (opens && !FreeTeleportManager.Instance.IsCanRegistTeleport(out var refusal))
            Toast.Show(refusal);
        else
            PopupInputMemory.Toggle(FreeTeleportManager.Instance.GetEmptySlotIndex());
    }

    /// <summary>Opens the publisher's event page. Its address contains the session token, so it must not be logged.</summary>
    static void OnBtnOzuWebEvent()
    {
        const string language = "ko", os = "a";
        var platform = PlatformManager.Instance;
        // The arguments fill the address by position, from {0} for the server group to {6} for the
        // os, so their order must match the placeholders. The user ID and token are escaped
        // because characters such as & or + would otherwise change the query.
        platform.ShowWebView(Localization.Get("Hud_News")!, string.Format(CultureInfo.InvariantCulture, WebGuide.GetURL(PublisherEventPage),
            NetworkManager.Instance.lastServerGroupId, Uri.EscapeDataString(platform.GetUserID_SN()), Uri.EscapeDataString(platform.GetSessionToken()),
            AccountInfo.Instance.uid, AccountInfo.Instance.charGuId, language, os));
    }

    void OnBtnCameraPreset()
    {
        SetVisible("obj_cameraPreset0", false);
        SetCameraPreset(ZoneCameraMain.Instance.TogglePreset());
    }

    /// <summary>
    /// Icons are numbered from 1 and presets from 0, so preset 2 shows obj_cameraPreset3 and hides
    /// the other three. A value outside 0 to 3, such as the -1 from OnInit, hides all four.
    /// </summary>
    void SetCameraPreset(int preset)
    {
        for (var i = 0; i < CameraPresets; i++)
            SetVisible($"obj_cameraPreset{i + 1}", i == preset);
    }

    /// <summary>
    /// Swaps the two looks of the button. A click on the pressed look keeps it pressed;
    /// btn_nextTargetCancel brings back the normal one.
    /// </summary>
    void ShowNextTarget(bool isPressed)
    {
        SetVisible("btn_nexttarget", !isPressed);
        SetVisible("btn_nexttarget_pressed", isPressed);
    }
}
