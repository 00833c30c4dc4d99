using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The HUD of a zone: creates its widgets and gives the game access to them.</summary>
public partial class UIZoneHUD : Component
{
    const float RestartDelay = 2;

    bool _isRestartPopupDue;

    /// <summary>Tooltips and small popups that <see cref="ReleaseUI"/> hides, for example when the player clicks the ground.</summary>
    static readonly string[] Floating =
        [UIName.POPUP_HUD_BUFF_TOOLTIP, UIName.POPUP_HUD_RENA, UIName.POPUP_HUD_FOUNTAIN, UIName.POPUP_CRAFT_TOOLTIP, UIName.POPUP_HUD_DROP_ITEM];

    static UIZoneHUD? _instance;

    Camera? cameraGame;
    UICamera? cameraUI;

    public WidgetQuestList? UIWidgetQuest { get; private set; }

    static UIManager UI => UIManager.Instance;

    /// <summary>Returns the HUD of the current zone, or null outside of zones.</summary>
    public static UIZoneHUD? GetInstance()
    {
        if (_instance == null)
            _instance = Scenes.Find<UIZoneHUD>();
        return _instance;
    }

    /// <summary>Shows or hides the HUD's widgets. Hiding also calls <see cref="UIManager.AllHide"/> for popups and windows.</summary>
    public static void EnableWidgetUI(bool enable, Type[]? exceptTypes)
    {
        var hud = GetInstance();
        if (hud == null)
            return;
        if (enable)
        {
            hud.ShowWidgetUI();
            return;
        }
        UI.AllHide(UIType.Popup, fromUI: null, exceptTypes);
        UI.AllHide(UIType.Window, fromUI: null, exceptTypes);
        // Hides the widgets last: some windows show them again when they close.
        hud.HideWidgetUI();
    }

    /// <summary>Passes the result of a spawn to the restart popup, which may have requested the spawn.</summary>
    public static void OnZoneMySpawn(eCommonResult result)
    {
        if (UIManager.Shown<PopupHudRestart>() is { } restart)
            restart.OnZoneMySpawn(result);
    }

    /// <summary>Binds widgets to the spawned character, and requests to merge item stacks. Not called after a change of channel.</summary>
    public void Initialize(ZoneCharacterControl zcc)
    {
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } status)
            status.SetMyCharacter(zcc);
        UIManager.Open<WidgetHudSkill>();
        if (UIManager.Find<WidgetHudQuickSlot>() is { } quickSlots)
        {
            quickSlots.SetZcc(zcc);
            quickSlots.SetQuickSlot();
        }
        UIManager.Open<WidgetQuestList>();
        SetScreenMaskToPC(zcc);
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshAttackBtn();
        PopupCharacterStatusUp.CheckStatUpEnable();
        if (UIManager.Find<WidgetHudChatExpand>() == null)
            UI.CreateUI(UIName.WIDGET_HUD_CHAT_EXPAND);
        Object.GetOrAdd<ChatKey>();
        if (UIManager.Open<WidgetHudHold>() is { } hold)
            hold.SetHold(ZonePlayer.Instance.GetHold());
        // Requests to merge the backpack's stacks of the same item.
        ZonePacketHandler.SendItemCombine();
    }

    public void OnInitZonePlayer()
    {
        RefreshAutoPlayBtn();
        if (UIManager.Shown<WidgetHudQuest>() is { } quests && quests.IsAutoQuest())
            quests.ReselectFirstCard();
    }

    /// <summary>Updates the auto play button, and moves the chat back to its normal position.</summary>
    public void RefreshAutoPlayBtn()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is not { } bottom)
            return;
        bottom.RefreshAutoPlayBtn();
        bottom.QuickSlotEditMode(false); // moves the chat back
    }

    public void ShowRestartPopup(string? attackerName, bool isPkItemDropped)
    {
        if (Object.ActiveInHierarchy)
            StartCoroutine(CoShowRestartPopup(attackerName, isPkItemDropped));
    }

    public void LevelUp(int beforeLv, int curLv)
    {
        UIManager.RefreshShown<PopupHudAlarm>();
        if (UIManager.Open<WidgetLevelUp>() is { } banner)
            banner.Level = curLv;
        if (UIManager.Open<PopupLevelupState>() is { } summary)
            summary.LevelUp(beforeLv, curLv);
        // Adds a line to the open chat and to its preview in the HUD.
        ChatManager.Instance.SystemNotifyOnBoth(Localization.Format("UIsystemMsgLevelUp", curLv), eChatType.System);
        PopupCharacterStatusUp.CheckStatUpEnable();
    }

    /// <summary>Makes the widgets transparent. They stay active and keep their state.</summary>
    public void HideWidgetUI()
    {
        UI.ChangePanelLayer(UIManager.eUIPanelType.Widget, VYRExtensions.idxLayerHide);
        if (UIManager.Find<WidgetHudRadar>() is { } radar)
            radar.HideWidgetUI();
    }

    public void ShowWidgetUI()
    {
        UI.ChangePanelLayer(UIManager.eUIPanelType.Widget, VYRExtensions.idxLayerUI);
        if (UIManager.Find<WidgetHudRadar>() is { } radar)
            radar.ShowWidgetUI();
    }

    public void HideLockUI() => UI.ChangePanelLayer(UIManager.eUIPanelType.Lock, VYRExtensions.idxLayerHide);

    public void ShowLockUI() => UI.ChangePanelLayer(UIManager.eUIPanelType.Lock, VYRExtensions.idxLayerUI);

    /// <summary>Hides the popups in <see cref="Floating"/>.</summary>
    public void ReleaseUI()
    {
        foreach (var path in Floating)
            UI.HideUI(path);
    }

    /// <summary>Whether the player's character is missing or dead. Notifies a dead player that the action is impossible.</summary>
    public bool CheckCharacterDead()
    {
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return true;
        if (!own.GetCharacterAi().IsDead())
            return false;
        Toast.Say("UIsystemMsgImpossibilityAction");
        return true;
    }

    /// <summary>Moves a UI element over a world position. Returns the element's new local position, in whole units.</summary>
    [PublicAPI]
    public Vector3 GetViewportPos(Vector3 worldPos, Transform ui)
    {
        if (cameraGame == null || cameraUI == null)
            FindCameras();
        if (cameraGame == null || cameraUI == null)
            return Vector3.Zero;
        var viewportPos = cameraGame.WorldToViewport(worldPos);
        return UIFollowTarget.PlaceAt(ui, cameraUI, viewportPos);
    }

    /// <summary>Shows the radar with the zone's map. False if there is no radar yet.</summary>
    public bool SetUIRadarPlayer()
    {
        if (UIManager.Find<WidgetHudRadar>() is not { } radar)
            return false;
        radar.Object.SetActive(true);
        return radar.SetUIRadarPlayer();
    }

    public void UpdateSkillButton(eSkillSlot slot)
    {
        if (UIManager.Find<WidgetHudSkill>() is { } skills)
            skills.UpdateSkillButton(slot);
    }

    public void SelectSkill(eSkillSlot slot)
    {
        if (UIManager.Find<WidgetHudSkill>() is { } skills)
            skills.SelectSkill(slot);
    }

    public void OnQuestButton() => OpenQuestWindow();

    public void OpenQuestWindow() => UIManager.Open<WindowQuest>();

    /// <summary>Creates the dungeon manager, which handles matchmaking.</summary>
    public void SettingMatchWidget() => _ = DungeonManager.Instance;

    protected override void OnEnabled()
    {
        _instance = this;
        ConnectionBoxes.ScreenClearing += OnScreenClearing;
        var player = EventManager.Trigger.GetUnitTrigger();
        player.onPlayerTapGround += ReleaseUI;
        player.onPlayerFlightEnd += OnFlightEnd;
        UIWidgetQuest = UIManager.Open<WidgetQuestList>();
        UIManager.Open<WidgetHudBtn>();
        UIManager.Open<WidgetActionBtnBottom>();
        UIManager.Open<WidgetHudChat>();
        UIManager.Open<WidgetHudPicking>();
        UIManager.Open<WidgetBattleResultInfo>();
        UIManager.Open<WidgetHudRadar>();
        UIManager.Open<WidgetHudCharacterStatus>();
        if (UIManager.Open<WidgetHudTargetInfo>() is { } target)
            target.InitCharacter(null); // hides the frame
        UIManager.Open<WidgetHudQuickSlot>();
        // Creates the widgets for skills and manor battles, which stay hidden until they are needed.
        UI.CreateUI(UIName.WIDGET_HUD_SKILL);
        UI.CreateUI(UIName.WIDGET_HUD_MANOR);
        UIManager.Open<WidgetHudSiege>();
        FindCameras();
    }

    protected override void OnDisabled()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
        ConnectionBoxes.ScreenClearing -= OnScreenClearing;
        if (!EventManager.IsInstall)
            return;
        var player = EventManager.Trigger.GetUnitTrigger();
        player.onPlayerTapGround -= ReleaseUI;
        player.onPlayerFlightEnd -= OnFlightEnd;
    }

    static void OnScreenClearing() => EnableWidgetUI(false, exceptTypes: null);

    void OnFlightEnd()
    {
        ShowWidgetUI();
        ShowLockUI();
    }

    static void SetScreenMaskToPC(ZoneCharacterControl zcc)
    {
        var mask = UIManager.Find<WidgetScreenMask>();
        if (mask == null)
            mask = UIManager.Open<WidgetScreenMask>();
        if (mask != null)
            mask.SetPC(zcc);
    }

    /// <summary>Cancels a restart popup that is about to open. A popup that is already open stays.</summary>
    public void CancelRestartPopup() => _isRestartPopupDue = false;

    IEnumerator CoShowRestartPopup(string? attackerName, bool isPkItemDropped)
    {
        _isRestartPopupDue = true;
        var isWorldRaid = SceneLoader.Instance.IsWorldRaidDungeun();
        yield return Waiters.Seconds(RestartDelay);
        var inventory = InventoryManager.instance;
        var killer = inventory.GetKillerNameAndClear();
        List<Item> lost = [.. inventory.GetDropItems()];
        inventory.GetDropItems().Clear();
        // Skips the popup if it was cancelled, or if the player was revived during the delay.
        if (!_isRestartPopupDue || (ZonePlayer.OwnCharacter is { } own && !own.GetCharacterAi().IsDead()))
            yield break;
        // Skips the popup without a connection, because the reconnect box needs the keyboard.
        if (!NetworkManager.IsInstall || !NetworkManager.Instance.IsConnected)
            yield break;
        // Hides the lock screen of a scripted event, which would block the player's clicks.
        LockUIScreen.HideUIScreen();
        if (isWorldRaid)
        {
            if (UIManager.Open<PopupWorldRaidRestart>() is { } raidPopup)
                raidPopup.SetAttacker(killer);
        }
        else if (UIManager.Open<PopupHudRestart>() is { } popup)
        {
            // Shows attackerName in a siege, because only attackerName contains the alias of a neutral player.
            popup.SetAttacker(SiegeManager.instance.IsSiegeTimeCurrentZone ? attackerName : killer);
            popup.SetDropData(lost);
            popup.SetShowPkItemDroppedMsg(lost.Count > 0 || isPkItemDropped);
        }
    }

    void FindCameras()
    {
        cameraGame = Camera.ForLayer(ZoneManager.IsInstall ? ZoneManager.Instance.Object.Layer : Layers.Default);
        cameraUI = UICamera.Current;
    }
}
