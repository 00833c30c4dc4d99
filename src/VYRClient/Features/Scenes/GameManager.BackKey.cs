using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The back key leads out of what is open, and at last out of the game.</summary>
public partial class GameManager
{
    const double SkippingSeconds = 1;

    double _filmEndedAt = double.MinValue;

    /// <summary>The publisher's platform asks the player itself before the game ends.</summary>
    public static bool AppEndByPlatform() => PlatformManager.Instance.ApplicationEndByPlatform;

    void OnBackKey()
    {
        // Between two scenes the loading screen covers everything until it fades, and its own box takes the key itself.
        if (SceneLoader.IsInstall && LoadingManager.IsShow && !SceneLoader.IsEndingUnloadLoadingScene)
            return;
        if (!UIManager.IsInitialized())
        {
            if (AppEndByPlatform())
                PlatformManager.Instance.ApplicationEndHandle(null);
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

    /// <summary>The first film has ended, by itself or by the player's will, or he has skipped a hero's introduction.</summary>
    public void OnFilmEnd() => _filmEndedAt = Clock.CappedRealTime;

    /// <summary>Presses the skip button of what plays, where it has one.</summary>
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
        // Whoever skips the film before it begins, with several presses or a moment too late, does not want to leave.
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
        // As a result opens, the key would leave the dungeon that has just been won.
        if (UIManager.GetUI(UIManager.Instance.FrontStack()) is UIPopup popup && UIEvents.IsInputBlocked(popup.Object))
            return;
        var hasGoneBack = UIManager.Instance.OnBtnBack();
        if (hasGoneBack)
            return;
        // While a scene has the hero, the question would lie behind its next talk and wait there until the end.
        if (ZonePlayer.IsInstall && !ZonePlayer.Instance.isCanInputcontrol)
            return;
        var buttons = UIManager.Find<WidgetHudBtn>();
        if (!WidgetHudBtn.bShowWidget)
        {
            if (buttons != null)
                buttons.OnBtnDebug();
            return;
        }
        if (SiegeManager.instance.IsBattleCrownOwner(true))
            return;
        var zone = SceneLoader.Instance.GetZoneData();
        if (zone is not null && zone.IsInstanceDungeon() && !zone.isTutorial)
        {
            if (buttons != null)
                buttons.OnBtnExitDungeon();
        }
        else if (AppEndByPlatform())
        {
            PlatformManager.Instance.ApplicationEndHandle(null);
        }
        else
        {
            ZoneExitPopup(false);
        }
    }

    void EndGame()
    {
        if (AppEndByPlatform())
            PlatformManager.Instance.ApplicationEndHandle(null);
        else
            GameExitPopup();
    }

    public void GameExitPopup() => ConfirmDialog.Ask("UIConfirm", Localization.Get("UIHUDMsgExitGameConfirm"), App.Quit);

    /// <summary>Back to the lobby. Out of a fight only after some seconds.</summary>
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
