using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the back key, which closes the front window or offers to leave.
public partial class GameManager
{
    const double SkippingSeconds = 1;

    double _filmEndedAt = double.MinValue;

    /// <summary>Whether the publisher's platform shows its own popup before the game ends.</summary>
    public static bool AppEndByPlatform() => PlatformManager.Instance.ApplicationEndByPlatform;

    void OnBackKey()
    {
        // Ignores the back key on the loading screen, where message boxes read it themselves.
        if (SceneLoader.IsInstall && LoadingManager.IsShow && !SceneLoader.IsEndingUnloadLoadingScene)
            return;
        if (!UIManager.IsInitialized())
        {
            if (AppEndByPlatform()) // only a test, does not end the game
                PlatformManager.Instance.ApplicationEndHandle(callback: null);
            return;
        }
        if (UIManager.Instance.IsHiddenForScene)
        {
            SkipScene();
            return;
        }
        switch (SceneLoader.Instance.mSceneType)
        {
            case eSceneType.Login:
                OnBackKeyLogin();
                break;
            case eSceneType.Lobby:
                var hasGoneBack = UIManager.Instance.OnBtnBack();
                if (!hasGoneBack)
                    EndGame();
                break;
            case eSceneType.LobbyCreate:
                OnBackKeyLobbyCreate();
                break;
            case eSceneType.Zone:
                EscapeKeyHandle_Zone();
                break;
        }
    }

    /// <summary>Makes character creation ignore the back key for the next <see cref="SkippingSeconds"/>.</summary>
    public void OnFilmEnd() => _filmEndedAt = Clock.CappedRealTime;

    /// <summary>Presses the skip button of the video or cutscene that plays, if it has one.</summary>
    static void SkipScene()
    {
        foreach (var path in (string[])[UIName.VIDEOPLAYER_UI, UIName.CUTSCENE_SKIP])
        {
            if (UIManager.Instance.GetUI(path) is { IsShow: true } ui && ui.GetUIEventObject("btn_skip") is { } skip)
                skip.SendMessageClick();
        }
    }

    void OnBackKeyLogin()
    {
        if (UIManager.Find<WindowLogin>() is { } login && login.IsSelectUIOpen)
            login.CloseWindows();
        else if (UIManager.IsShown<WindowOption>() || UIManager.IsShown<PopUpMessageBox>())
            UIManager.Instance.OnBtnBack();
        else
            EndGame();
    }

    void OnBackKeyLobbyCreate()
    {
        // Ignores the back key during loading, and just after a film that the player probably wanted to skip.
        if (LoadingManager.IsShow || Clock.CappedRealTime - _filmEndedAt < SkippingSeconds)
            return;
        var hasGoneBack = UIManager.Instance.OnBtnBack();
        if (hasGoneBack)
            return;
        if (Scenes.Find<WindowLobbyCreate>() is { } window)
            window.OnStackBackBtn();
        else
            EndGame();
    }

    void EscapeKeyHandle_Zone()
    {
        // Ignores the back key while a newly opened popup ignores clicks.
        if (UIManager.GetUI(UIManager.Instance.FrontStack()) is UIPopup popup && UIEvents.IsInputBlocked(popup.Object))
            return;
        var hasGoneBack = UIManager.Instance.OnBtnBack();
        if (hasGoneBack)
            return;
        if (UIManager.Shown<WidgetHudTargetInfo>() is { } target && target.GetVisible("obj_expand"))
        {
            target.ShowTargetExpandMenu(forceInVisible: true); // closes the menu
            return;
        }
        // Opens no popup while the controls are locked, for example by a scripted scene.
        if (ZonePlayer.IsInstall && !ZonePlayer.Instance.isCanInputcontrol)
            return;
        var buttons = UIManager.Find<WidgetHudBtn>();
        // If the HUD is hidden, shows it again and does nothing else.
        if (!WidgetHudBtn.bShowWidget)
        {
            if (buttons != null)
                buttons.OnBtnDebug();
            return;
        }
        // Prevents the player who holds the siege crown from leaving.
        if (SiegeManager.instance.IsBattleCrownOwner(showMessage: true))
            return;
        var zone = SceneLoader.Instance.GetZoneData();
        if (zone is not null && zone.IsInstanceDungeon() && !zone.isTutorial)
        {
            if (buttons != null)
                buttons.OnBtnExitDungeon();
        }
        else if (AppEndByPlatform()) // only a test, does not end the game
        {
            PlatformManager.Instance.ApplicationEndHandle(callback: null);
        }
        else
        {
            ZoneExitPopup(isTutorial: false);
        }
    }

    /// <summary>Asks the player whether to end the game, in the platform's own popup if it has one.</summary>
    void EndGame()
    {
        if (AppEndByPlatform()) // only a test, does not end the game
            PlatformManager.Instance.ApplicationEndHandle(callback: null);
        else
            GameExitPopup();
    }

    public void GameExitPopup() => ConfirmDialog.Ask("UIConfirm", Localization.Get("UIHUDMsgExitGameConfirm"), App.Quit);

    /// <summary>Asks whether to return to the lobby. During a fight, returns after a countdown unless the player cancels.</summary>
    /// <param name="isTutorial">not used</param>
    public void ZoneExitPopup(bool isTutorial)
    {
        var title = Localization.Get("UIConfirm")!;
        var text = Localization.Get("UIBackToLobby")!;
        if (ZonePlayer.IsInstall && ZonePlayer.Instance.IsBattleState)
            PopUpMessageBox.ShowExitZoneTimer(title, text, OnResult2);
        else
            PopUpMessageBox.Show(title, text, PopUpMessageBox.ePopupType.OkCancel, OnResult2);
    }

    static void OnResult2(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
    }
}
