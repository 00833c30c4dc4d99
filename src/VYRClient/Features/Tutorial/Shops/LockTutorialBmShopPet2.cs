/*
 * Continues the scene numbers of LockTutorialBmShopPet1 with 5 to 7: show the pet, go on, and
 * close the shop. The buttons of scenes 5 and 6 are in one result popup and are awaited in
 * OnScene.
 */
namespace VYRClient;

/// <summary>Tutorial that reveals the pet that was just bought.</summary>
public class LockTutorialBmShopPet2 : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 7, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [5, 6, 7]);
        // Leaves the shop from the previous tutorial open when this one begins.
        _isCloseOtherUIsWhenFirstScene = false;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 5:
                // Waits up to 10 seconds instead of the default 5 for the result popup.
                HideMarkerUntilReady(scene: 5, maxSeconds: 10);
                AttachMarkerToButton(scene: 5, "btn_show_buy");
                break;
            case 6:
                HideMarkerUntilReady(scene: 6);
                AttachMarkerToButton(scene: 6, "btn_next_buy");
                break;
        }
    }

    /// <summary>
    /// A button that exists but is hidden counts as not found, so the marker waits until the popup
    /// shows it.
    /// </summary>
    void AttachMarkerToButton(int scene, string key) =>
        AttachMarkerWhenFound(scene, SlowPollSeconds, () => UIManager.Shown<PopupPetResult>() is { } result && result.GetVisible(key) ? ChildOf(result, key) : null);
}
