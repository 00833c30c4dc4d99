using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The back key leads out of what is open, and at last out of the game.</summary>
public partial class GameManager
{
    const double SkippingSeconds = 1, SecondsToSeeTalk = 1.5;

    double _skippedAt = double.MinValue, _leftLineAt = double.MinValue;
    RowOfPresses _leavingLine, _closing;

    /// <summary>The publisher's platform asks the player itself before the game ends.</summary>
    public static bool AppEndByPlatform() => PlatformManager.Instance.ApplicationEndByPlatform;

    /// <summary>Somebody talks to the hero, or serves him.</summary>
    static bool IsServed => UIManager.IsInstall && (UIManager.Instance.isTalkingNPC || UIManager.Instance.KeepsHero);

    void OnLineLeft()
    {
        _leavingLine.Begin();
        // What is open already has not waited for the line.
        _leftLineAt = IsServed ? double.MinValue : Clock.RealTime;
    }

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
            _closing.Begin();
            return;
        }
        switch (SceneLoader.Instance.mSceneType)
        {
            case eSceneType.Login:
                OnBackKeyLogin();
                break;
            case eSceneType.Lobby:
                if (UIManager.Instance.OnBtnBack())
                    _closing.Begin();
                else if (!_closing.GoesOn())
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

    /// <summary>Presses the skip button of what plays, where it has one.</summary>
    void SkipScene()
    {
        _skippedAt = Clock.RealTime;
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
        else if (UIManager.Instance.IsShow(UIName.WINDOW_OPTION) || UIManager.Instance.IsShow(UIName.POPUP_MESSAGE_BOX))
            UIManager.Instance.OnBtnBack();
        else
            EndGame();
    }

    void OnBackKeyLobbyCreate()
    {
        // Whoever skips the film before it begins, or with several presses, does not want to leave.
        if (LoadingManager.IsShow || Clock.RealTime - _skippedAt < SkippingSeconds)
            return;
        if (UIManager.Instance.OnBtnBack())
        {
            _closing.Begin();
            return;
        }
        var window = Scenes.Find<WindowLobbyCreate>();
        if (window == null)
        {
            EndGame();
            return;
        }
        // One press too many must not give up the look that was made.
        if (_closing.GoesOn())
            return;
        _closing.Begin();
        window.OnStackBackBtn();
    }

    void EscapeKeyHandle_Zone()
    {
        // What has just come up unasked is not what the key was meant for. Whoever leaves a line presses it twice, and closes the chat.
        if (UIManager.GetUI(UIManager.Instance.FrontStack()) is UIPopup { IsUnasked: true } popup
            && (_leavingLine.GoesOn() || UIEvents.IsDeaf(popup.Object) || ConfirmKey.IsUnread(popup)))
            return;
        // A talk or a shop that has waited for the line opens as soon as he leaves it.
        if (IsServed && Clock.RealTime - _leftLineAt < SecondsToSeeTalk)
            return;
        if (UIManager.Instance.OnBtnBack())
        {
            _closing.Begin();
            return;
        }
        if (UIManager.Shown<WidgetHudTargetInfo>() is { IsMenuOpen: true } target)
        {
            target.ShowTargetExpandMenu(true);
            _closing.Begin();
            return;
        }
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
        // Whoever closes what is open with quick presses does not want to leave with one too many. A lesson may have put the chat away between two.
        if (_closing.GoesOn() || _leavingLine.GoesOn() || SiegeManager.instance.IsBattleCrownOwner(true))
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

    public void GameExitPopup() => Question.Ask("UIConfirm", Localization.Get("UIHUDMsgExitGameConfirm"), App.Quit, "Exit_Leave", "Exit_Stay", needsClick: true);

    /// <summary>Back to the lobby. Out of a fight only after some seconds.</summary>
    public void ZoneExitPopup(bool isTutorial)
    {
        var title = Localization.Get("UIConfirm")!;
        var box = ZonePlayer.IsInstall && ZonePlayer.Instance.IsBattleState
            ? PopUpMessageBox.ShowExitZoneTimer(title, PartyLook.AskToPart("UIBackToLobby")!, OnResult2)
            : PopUpMessageBox.Show(title, PartyLook.AskToPart("UIBackToLobby_Ask"), PopUpMessageBox.ePopupType.OkCancel, OnResult2);
        DungeonUtil.EndWithVictory(DungeonUtil.NameCost(box));
    }

    static void OnResult2(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
    }
}
