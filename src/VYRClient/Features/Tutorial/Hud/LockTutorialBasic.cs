using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Teaches the list of targets nearby.</summary>
public class LockTutorialBasic : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_HUD_PICKING, "btn_pageUp");
        PointAt(2, UIName.WIDGET_HUD_PICKING, "btn_pageUp");
        PointAt(4, UIName.WIDGET_HUD_PICKING, "grp_slot");
        PointAt(6, UIName.WIDGET_HUD_PICKING, "btn_tab");
        PointAt(7, UIName.WIDGET_HUD_PICKING, "btn_pageDown");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.AddRange([2, 3, 5, 7]);
        _stepsAsideInFight = true;
    }

    /// <summary>Without an enemy near, there is no name to click.</summary>
    public override bool IsInteractive(int scene) =>
        base.IsInteractive(scene) && (scene != 5 || UIManager.Find<WidgetHudPicking>() is { } list && list.GetFirstCardHudPicking() != null);

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                WhenOpen<WidgetHudPicking>(Seldom, list => list.StartTutorialBasic());
                break;
            // Who unfolds the list without being asked, as in a fight meanwhile, has done it already.
            case 2:
                Every(Often, () =>
                {
                    if (CurrentSceneNumber == 2 && !IsAside && UIManager.Find<WidgetHudPicking>() is { IsOpen: true })
                        GoNextScene();
                    return CurrentSceneNumber != 2;
                });
                break;
            case 3 when UIManager.Find<WidgetHudPicking>() is { } list:
                Follow(3, ObjectOf(list.GetCurrentRefreshBtn()));
                break;
            case 5 when UIManager.Find<WidgetHudPicking>() is { } list:
                Every(Often, () => FollowFirstName(list));
                break;
            case 6 when UIManager.Find<WidgetHudPicking>() is { } list:
                StartRoutine(GoOnWithTab(list));
                break;
        }
    }

    /// <summary>The words name the key, which is the hero's and asleep with him.</summary>
    IEnumerator GoOnWithTab(WidgetHudPicking list)
    {
        while (CurrentSceneNumber == 6 && !Input.WentDown(Key.Tab))
            yield return null;
        if (CurrentSceneNumber != 6 || IsAside)
            yield break;
        if (!ZonePlayer.Instance.isCanInputcontrol)
            list.OnTabSelectTarget();
        GoNextScene();
    }

    /// <summary>Names change their rows as enemies move and die. Without any, the list itself is framed.</summary>
    bool FollowFirstName(WidgetHudPicking list)
    {
        if (CurrentSceneNumber != 5 || list == null)
            return true;
        Follow(5, list.GetFirstCardHudPicking() is { } name ? name.Object : ChildOf(list, "grp_slot"));
        return false;
    }
}
