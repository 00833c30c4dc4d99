using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Result of a colosseum run. Its close button and timeout leave the zone; the back key does not.</summary>
public class PopupColosseumResult : UIPopup1, IEachFrame
{
    /// <summary>Maximum time in seconds for which the result of a lost run is shown.</summary>
    const float SHOW_WINDOW_TIME = 10;

    double _LeaveTime = double.MaxValue;
    int _shownSeconds = -1;

    public static PopupColosseumResult Show(bool success, float remainTime, int rewardItemID, long rewardItemCount)
    {
        var popup = UIManager.Open<PopupColosseumResult>()!;
        popup._LeaveTime = Clock.RealTime + (success ? remainTime : Math.Min(remainTime, SHOW_WINDOW_TIME));
        popup.SetColosseumZoneType(ColosseumManager.IsSolo);
        popup.SetVisible("obj_Success", success);
        popup.SetVisible("obj_Fail", !success);
        var item = UITables.ItemData(rewardItemID);
        popup.ShowInSlot("obj_SuccessRewardSlot", item, rewardItemCount);
        popup.SetLabel("lbl_SuccessRewardItemName", item is null ? "" : ItemUtil.GetItemName(item));
        return popup;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        IgnoreStrayClicks();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            RequestZoneLeaveAndClose();
    }

    void IEachFrame.EachFrame()
    {
        // Limits the time left to the range of an int, because it is too large until Show sets _LeaveTime.
        var left = Math.Clamp(_LeaveTime - Clock.RealTime, 0, int.MaxValue);
        if ((int)left != _shownSeconds)
        {
            _shownSeconds = (int)left;
            SetLabel("lbl_PlayTime", TimeText.Left(TimeSpan.FromSeconds(_shownSeconds)));
        }
        if (left == 0)
            RequestZoneLeaveAndClose();
    }

    void SetColosseumZoneType(bool isSolo)
    {
        SetSprite("img_icon", ColosseumManager.Icon);
        SetLabelFromLocalize("lbl_title", isSolo ? "EventSoloDungeon_Reward_ZoneName" : "Colosseum_Reward_ZoneName");
        SetLabelFromLocalize("lbl_fail_desc", isSolo ? "EventSoloDungeon_ChallengeFail_MSG" : "Colosseum_ChallengeFail_MSG");
    }

    void RequestZoneLeaveAndClose()
    {
        ZoneUtil.SendZoneLeave(eZoneChangeType.None);
        Hide();
    }
}
