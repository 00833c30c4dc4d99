/*
 * Shows the name of a completed achievement in a banner that hides itself after ShowSeconds. The
 * static Show opens the popup and calls the instance's Show, which sets the name and starts the
 * coroutine. Disabling the popup stops the coroutine and hides obj_tween.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The banner for a completed achievement.</summary>
public class PopupAchievementMessage : UIPopup3
{
    const float ShowSeconds = 2;

    Coroutine? coHidePopup;

    public static PopupAchievementMessage? Show(PopupAchievementMessage_Notice notice)
    {
        var popup = UIManager.Open<PopupAchievementMessage>();
        if (popup != null)
            popup.Show(notice._achievementId);
        return popup;
    }

    public override void Show(int achievementId)
    {
        RefreshInfo(achievementId);
        // Stops the countdown of an earlier achievement, which would otherwise hide the banner too
        // soon for the new one.
        HudUtil.Stop(ref coHidePopup);
        if (Object.ActiveInHierarchy)
            coHidePopup = StartCoroutine(CoHidePopup());
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("obj_tween", false);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Leaves the coroutine and the widgets alone while the game is quitting.
        if (FrameLoop.IsQuitting)
            return;
        HudUtil.Stop(ref coHidePopup);
        SetVisible("obj_tween", false);
    }

    protected override void OnInit() => IsCanBackBtn = false;

    void RefreshInfo(int achievementId)
    {
        if (DataManager.Instance.GetAchievementData(achievementId) is { } row)
            SetLabel("lbl_name", Localization.Get(row.questName));
    }

    IEnumerator CoHidePopup()
    {
        SetVisible("obj_tween", true);
        yield return HudUtil.ShowFor(GetUIEventObjectMust<Widget>("obj_tween").Object, ShowSeconds);
        Hide();
    }
}
