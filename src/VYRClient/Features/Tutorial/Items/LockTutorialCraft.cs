namespace VYRClient;

/// <summary>Tutorial in which the player selects a recipe and crafts it.</summary>
public class LockTutorialCraft : TutorialUiBase
{
    int _targetItemID = 100;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_make");
        PointAt(scene: 4, UIName.WINDOW_CRAFT, "btn_canCountRight");
        PointAt(scene: 5, UIName.WINDOW_CRAFT, "btn_craft");
        PointAt(scene: 6, UIName.POPUP_CRAFT_RESULT, "btn_ok");
        PointAt(scene: 7, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 5, 6, 7]);
        if (Info<LockTutorialCraftInfo>() is { } info)
            _targetItemID = info._targetItemID;
    }

    /// <summary>Ignores clicks until the craft is done. Otherwise, they would skip the result, and the player could close the window without the item.</summary>
    protected override bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent)
    {
        var awaitsResult = WindowCraft.Crafting && key == GetTouchUIEventKey(sceneNumber: 6);
        return !awaitsResult && base.ProcessInteractiveTouch(key, type, uiEvent);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 3 when UIManager.Find<WindowCraft>() is { } window:
                // Selects the item's recipe, and scrolls to it.
                window.SetTutorialProductionDrawing(_targetItemID);
                AttachMarkerWhenFound(scene: 3, FastPollSeconds, () => ObjectOf(window.GetTargetCardItemTutorialCraft()));
                break;
            case 6:
                HideMarkerUntilReady(scene: 6, maxSeconds: 10);
                WhenOpen<PopupCraftResult>(SlowPollSeconds, _ => ShowMarker(scene: 6));
                break;
        }
    }

    public override void Hide()
    {
        base.Hide();
        if (UIManager.Find<WindowCraft>() is { } window)
            window.SetTutorialEnd();
    }

    public override void OnGraphFinish(bool isSuccess)
    {
        if (!isSuccess)
            Close();
    }
}
