using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Window in which the player signs in and selects a server.</summary>
public partial class WindowLogin : UIWindow
{
    const string ServerPanel = "obj_serverselect", CharacterPanel = "obj_findmychar", ListButtons = "obj_selectandfind", QueuePanel = "obj_waittinginfo";

    LoginToGameServerBridge _serverBridge = null!;
    LoginServerConnecter _connecter = null!;
    LoginDevUI? _devUI;

    /// <summary>Whether the list of servers or of the player's characters is open.</summary>
    public bool IsSelectUIOpen => GetVisible(ServerPanel) || GetVisible(CharacterPanel);

    static PlatformManager Platform => PlatformManager.Instance;

    /// <summary>Whether a step of the login is running. A second one must not start meanwhile.</summary>
    bool IsBusy => _connecter.IsBusy || _serverBridge.IsBusy;

    public void InitLoginScene(LoginToGameServerBridge bridge, LoginServerConnecter connecter, LoginDevUI? devUI)
    {
        _serverBridge = bridge;
        _connecter = connecter;
        _devUI = devUI;
        SetVisible(QueuePanel, false);
        SetVisible(ListButtons, false);
        // Sets the second password button before the Taiwanese settings below, which hide it on every platform.
        SetVisible("obj_secondpassword", QWAccount.Instance.Native is not QWAccountDesktop);
        if (GameConfig.IsTaiwan)
        {
            foreach (var key in (string[])["spr_daxor_logo", "spr_rating", "spr_si1", "spr_si2", "obj_secondpassword"])
                SetVisible(key, false);
        }
        else if (GameConfig.IsKorea)
        {
            // Shows the rating 12 in the edition for ages 15 and up. This is intended.
            SetSprite("spr_rating", GameConfig.IsAge15 ? "rating_12" : "rating_18");
            SetVisible("spr_si1", !GameConfig.IsAge15);
            SetVisible("spr_si2", !GameConfig.IsAge15);
        }
    }

    public void SetVersion(string text) => SetLabel("lbl_version", text);

    public void SetConnectionLabel(string text)
    {
        if (!HasUiEventObject("lbl_connection"))
            return;
        SetVisible("lbl_connection", text.Length > 0);
        SetLabel("lbl_connection", text);
    }

    public void CloseWindows()
    {
        SetVisible(ServerPanel, false);
        SetVisible(CharacterPanel, false);
        ActiveDevGameserverConnectButton(true);
    }

    /// <summary>Hides all panels that need a login.</summary>
    public void SetUIToDefault()
    {
        foreach (var key in (string[])[QueuePanel, ListButtons, ServerPanel, CharacterPanel])
            SetVisible(key, false);
    }

    public void DevUILoginServerOut() => SetUIToDefault();

    public void ShowNetworkNotReachPopup()
    {
        if (!DeviceInfo.CanReach(_connecter.GetStandardIP()))
            LoginManager.ShowNetworkErrorPopup();
    }

    public void ShowWaittingRemainPopup() => SetVisible(QueuePanel, true);
    public void HideWaittingRemainPopup() => SetVisible(QueuePanel, false);

    /// <param name="count">accounts ahead in the queue; the shown number includes the player</param>
    public void RefreshWaittingRemainCount(int count)
    {
        if (!GetVisible(QueuePanel))
            return;
        // Lets the advertising service show an advertisement while the player waits.
        Platform.CallPlacement(ThirdPartySymbols._PLACE_ServerQue);
        SetLabel("obj_waittingservername", _serverBridge.GetLastGameServerName());
        SetLabel("lbl_waittingcount", (Math.Max(0L, count) + 1).ToStringCurrency());
    }

    [PublicAPI] public void SetLastGameServer(int id, string name, eServerCustomConfig config) => _serverBridge.SetLastGameServer(id, name, config);
    [PublicAPI] public int GetLastGameServerId() => _serverBridge.GetLastGameServerId();
    [PublicAPI] public string GetLastGameServerName() => _serverBridge.GetLastGameServerName();
    [PublicAPI] public eServerCustomConfig GetLastGameServerConfig() => _serverBridge.GetLastGameServerCustomConfig();

    public override void Refresh()
    {
        ShowServer(_shownServer);
        foreach (var card in Object.AllInChildren<CardHoldingChar>(inactiveToo: true))
            card.Refresh();
    }

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        IsCanBackBtn = false;
        if (GameConfig.IsTaiwan)
            SetVisible("btn_ozu_logout", false);
        if (GameManager.serviceType == eServiceType.Orchavel && !PopupTermOfUse.IsAccepted)
            UIManager.Open<PopupTermOfUse>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores type, because the buttons only raise clicks and double clicks.
        switch (key)
        {
            case "btn_start": OnBtnStartMobileUI(); break;
            case "btn_selectserver": OnBtnWindowSelectServer(); break;
            case "btn_findmychar": OnBtnWindowFindMyCharacter(); break;
            case "btn_option": OnBtnOption(); break;
            case "btn_selectserver_confirm": OnBtnSelectServerConfirm(); break;
            case "btn_findmychar_connect": OnBtnFindMyCharacterConfirm(); break;
            case "btn_secondpassword": OnBtnSecondPassword(); break;
            case "btn_wait_cancel": OnBtnCloseWattingInfo(); break;
            case "btn_ozu_logout": OnBtnOzuLogout(); break;
            case "btn_selectserver_close" or "btn_findmychar_close":
                OnBtnWindowClose(); // resets the selected cards
                CloseWindows();
                break;
        }
    }

    void OnBtnStartMobileUI()
    {
        if (!DeviceInfo.CanReach(_connecter.GetStandardIP()))
        {
            ShowNetworkNotReachPopup();
            return;
        }
        var isDeveloperPanelOpen = _devUI != null && _devUI.IsDevUIActive();
        if (IsBusy || isDeveloperPanelOpen)
            return;
        // Skips the sign-in if the client is still connected to the login server.
        if (NetworkManager.Instance.IsConnected)
            _serverBridge.ConnectToGameServer();
        else
            _connecter.OnLoginStandardServer();
    }

    void OnBtnSecondPassword() => _connecter.SetSecondPassword();

    void OnBtnCloseWattingInfo()
    {
        _serverBridge.SendPacketWaittingCancel();
        _serverBridge.StopWaitting(stopByUser: true);
        SetVisible(QueuePanel, false);
    }

    void OnBtnOzuLogout()
    {
        if (Platform.IsDummyPlatform())
        {
            // "Only accounts of the Daxor platform can log out." Players never see this text.
            Toast.Show("로그아웃은 다조르 플랫폼 인증만 지원합니다");
            return;
        }
        Platform.RequestUserInfo(LogoutRequestCB);
        LoginManager.SetConnectionLabel(Localization.Get("UITitle_MsgRequestingLoginInfo"));
    }

    void ActiveDevGameserverConnectButton(bool active)
    {
        if (_devUI != null)
            _devUI.ActiveGameserverConnectButton(active);
    }
}
