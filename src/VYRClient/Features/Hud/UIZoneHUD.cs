using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The HUD as a whole: it makes the widgets of a zone and is the way by which the game reaches them.</summary>
public partial class UIZoneHUD : Component
{
    const float RestartDelay = 2;

    bool _isRestartPopupDue;

    /// <summary>What floats over the HUD until the player does something else.</summary>
    static readonly string[] Floating =
        [UIName.POPUP_HUD_BUFF_TOOLTIP, UIName.POPUP_HUD_RENA, UIName.POPUP_HUD_FOUNTAIN, UIName.POPUP_CRAFT_TOOLTIP, UIName.POPUP_HUD_DROP_ITEM];

    static UIZoneHUD? _instance;

    Camera? cameraGame;
    UICamera? cameraUI;

    public WidgetQuestList? UIWidgetQuest { get; private set; }

    static UIManager UI => UIManager.Instance;

    /// <summary>None outside of zones.</summary>
    public static UIZoneHUD? GetInstance()
    {
        if (_instance == null)
            _instance = Scenes.Find<UIZoneHUD>();
        return _instance;
    }

    /// <summary>Shows the widgets of the HUD, or hides them with every popup and window but those of the given classes.</summary>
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
        UI.AllHide(UIType.Popup, null, exceptTypes);
        UI.AllHide(UIType.Window, null, exceptTypes);
        // Last: some bring the widgets back when they go.
        hud.HideWidgetUI();
    }

    /// <summary>The answer to a request to be revived, among others.</summary>
    public static void OnZoneMySpawn(eCommonResult result)
    {
        if (UIManager.Shown<PopupHudRestart>() is { } restart)
            restart.OnZoneMySpawn(result);
    }

    /// <summary>Binds the widgets to the player's character, at every spawn anew.</summary>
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
        ZonePacketHandler.SendItemCombine();
    }

    public void OnInitZonePlayer()
    {
        RefreshAutoPlayBtn();
        if (UIManager.Shown<WidgetHudQuest>() is { } quests && quests.IsAutoQuest())
            quests.ReselectFirstCard();
    }

    public void RefreshAutoPlayBtn()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is not { } bottom)
            return;
        bottom.RefreshAutoPlayBtn();
        bottom.QuickSlotEditMode(false);
    }

    public void ShowRestartPopup(string? attackerName, bool isPkItemDropped)
    {
        if (Object.ActiveInHierarchy)
            StartCoroutine(CoShowRestartPopup(attackerName, isPkItemDropped));
    }

    public void LevelUp(int beforeLv, int curLv)
    {
        if (UIManager.Open<WidgetLevelUp>() is { } banner)
            banner.Level = curLv;
        if (UIManager.Open<PopupLevelupState>() is { } summary)
            summary.LevelUp(beforeLv, curLv);
        ChatManager.Instance.SystemNotifyOnBoth(Localization.Format("UIsystemMsgLevelUp", curLv), eChatType.System);
        PopupCharacterStatusUp.CheckStatUpEnable();
    }

    /// <summary>The widgets only become transparent: they stay active and keep their state.</summary>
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

    /// <summary>Hides what floats over the HUD.</summary>
    public void ReleaseUI()
    {
        foreach (var path in Floating)
            UI.HideUI(path);
    }

    /// <summary>For actions that the dead cannot take: tells the player so.</summary>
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

    /// <summary>Puts an element over a place of the world and returns its local position there, in whole units.</summary>
    public Vector3 GetViewportPos(Vector3 worldPos, Transform ui)
    {
        if (cameraGame == null || cameraUI == null)
            FindCameras();
        if (cameraGame == null || cameraUI == null)
            return Vector3.Zero;
        return UIFollowTarget.PlaceAt(ui, cameraUI, cameraGame.WorldToViewport(worldPos));
    }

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

    /// <summary>The dungeon manager shows the match; it only has to exist.</summary>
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
            target.InitCharacter(null);
        UIManager.Open<WidgetHudQuickSlot>();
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

    static void OnScreenClearing() => EnableWidgetUI(false, null);

    void OnFlightEnd()
    {
        ShowWidgetUI();
        ShowLockUI();
    }

    static void SetScreenMaskToPC(ZoneCharacterControl zcc)
    {
        if (UIManager.Find<WidgetScreenMask>() == null)
            UIManager.Open<WidgetScreenMask>();
        if (UIManager.Find<WidgetScreenMask>() is { } mask)
            mask.SetPC(zcc);
    }

    /// <summary>Keeps back a restart popup that has not shown yet: it would hide every box on the screen.</summary>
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
        // Somebody may have revived the player meanwhile.
        if (!_isRestartPopupDue || (ZonePlayer.OwnCharacter is { } own && !own.GetCharacterAi().IsDead()))
            yield break;
        // The question for a new connection is in front, and has to hear the keys.
        if (!NetworkManager.IsInstall || !NetworkManager.Instance.IsConnected)
            yield break;
        // A scene that goes on would keep the player's touches away.
        LockUIScreen.HideUIScreen();
        if (isWorldRaid)
        {
            if (UIManager.Open<PopupWorldRaidRestart>() is { } raidPopup)
                raidPopup.SetAttacker(killer);
        }
        else if (UIManager.Open<PopupHudRestart>() is { } popup)
        {
            // In a siege everybody goes by another name, which only the zone knows, and nobody after a lost connection.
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
