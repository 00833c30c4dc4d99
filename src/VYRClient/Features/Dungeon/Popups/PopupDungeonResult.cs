/*
 * Shows a dungeon's title and prize with a countdown until the player leaves. OnInit wires the
 * timer; ShowUI then opens the popup and calls InitAfterShow, which stores the exit callback and
 * starts the countdown. The close and back buttons run that callback, while the end of the timer
 * sends the leave request directly. The HUD widgets stay hidden until the popup is disabled.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The result of a won dungeon. When the player closes it, he leaves the dungeon.</summary>
public class PopupDungeonResult : UIPopup1
{
    static readonly Type[] _exceptHidePopupTypes = [typeof(PopupHudMessageBox)];

    PopupCommonResult.SelectBtnDelegate? _exitFn;
    UITime _timerComponent = null!;

    public static PopupDungeonResult ShowUI(string? title, float time, PopupCommonResult.SelectBtnDelegate? exit)
    {
        var popup = UIManager.Open<PopupDungeonResult>()!;
        popup.InitAfterShow(title, time, exit);
        return popup;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        IgnoreStrayClicks();
        UIUtil.HideOthers(this, _exceptHidePopupTypes);
        DungeonUtil.ShowHudWidgets(isShown: false);
    }

    public override void OnDisableUI() => DungeonUtil.ShowHudWidgets(isShown: true);

    public override void OnStackBackBtn(ref bool isPopStack) => _exitFn?.Invoke();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_close")
            return;
        Hide();
        _exitFn?.Invoke();
    }

    protected override void OnInit()
    {
        _timerComponent = Object.AddComponent<UITime>();
        // The timer counts up, so the label subtracts: with MaxTime 10 and 3 seconds elapsed it
        // shows 7. Max keeps a late tick from showing a negative number.
        _timerComponent.EventTick = elapsed => SetLabel("lbl_time", Localization.Format("UIRemainingSec", Math.Max(0, _timerComponent.MaxTime - elapsed)));
        _timerComponent.EventQuit = _ => ZoneUtil.SendZoneLeave(eZoneChangeType.None);
    }

    void InitAfterShow(string? title, float time, PopupCommonResult.SelectBtnDelegate? exit)
    {
        _exitFn = exit;
        SetLabel("label_title", title);
        var prize = DungeonUtil.CurrentZone is { } zone ? DungeonUtil.OnlyReward(zone) : null;
        // A dead player is shown no item, even if the zone has a prize.
        var item = DungeonUtil.IsPlayerDead ? null : UITables.ItemData(prize?.rewardId ?? 0);
        this.ShowInSlot("obj_slot", item, prize?.rewardCount ?? 0);
        SetLabel("lbl_itemname", item is null ? "" : ItemUtil.GetItemName(item));
        // Rounds to whole seconds to suit the one-second ticks: 9.6 starts as 10.
        _timerComponent.StartTimer(MathF.Round(time), intervalTime: 1);
    }
}
