/*
 * Wraps a radio button that is labelled with a zone's name. Set stores the zone and the callback,
 * and a click goes through TakeOn to the radio button, which holds a lambda that runs the
 * callback.
 */
using Engine;

namespace VYRClient;

/// <summary>Button in the journal that lists the wanted quests of a zone.</summary>
public class CardWantedSideMenuZone : UICard
{
    Action? _onTakeOn;

    public int zoneID { get; private set; }
    public RadioBtn radioBtn { get; private set; }

    public void Set(int zoneId, Action? onTakeOn)
    {
        zoneID = zoneId;
        _onTakeOn = onTakeOn;
        UpdateBtnLabelByZoneName();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Zone 0 means that Set has not assigned a zone yet, so there is no name to show.
        if (zoneID != 0)
            UpdateBtnLabelByZoneName();
    }

    public void UpdateBtnLabelByZoneName()
    {
        // A name made for quests, such as z_q_ZoneID_12 for zone 12, wins over the zone's general
        // name.
        var key = Localization.Has($"z_q_ZoneID_{zoneID}") ? $"z_q_ZoneID_{zoneID}" : ZoneUtil.GetZoneNameKey(zoneID);
        radioBtn.btn.ChangeBtnLabel(key is null ? "" : Localization.Get(key)!);
    }

    public void TakeOn() => radioBtn.OnTakeOn();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == radioBtn.enableBtnUIEventKey)
            TakeOn();
    }

    /// <summary>
    /// Set uses radioBtn, so this must run before it. The lambda reads _onTakeOn when it is called,
    /// and therefore finds the callback that Set stores later.
    /// </summary>
    protected override void OnInit() =>
        radioBtn = new(new Btn(this, "btn_collider", "btn_pressed", new("[ZoneName]", "label_name", "label_name_pressed")), () => _onTakeOn?.Invoke(), onTakeOff: null);
}
