namespace VYRClient;

/// <summary>Switch for hold mode: the character does not walk to targets by itself.</summary>
public class WidgetHudHold : UIVYRWidget
{
    public void SetHold(bool on) => SetVisibleToggle("btn_hold", on);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_hold_on" or "btn_hold_off"))
            SetHold(ZonePlayer.Instance.ToggleHold());
    }

    protected override void OnInit() => SetHold(ZonePlayer.IsInstall && ZonePlayer.Instance.GetHold());
}
