/*
 * Shows one monster entry in a list that reuses its cards. SetData only forwards the index through
 * EventUpdateData; the subscriber is expected to choose the entry and call RefreshSlot, which
 * stores and draws it. Until then, Refresh does nothing.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A monster in the collection book, with the player's progress and the reward.</summary>
public class ListCardCollectionMonster : UIReuseCard
{
    public delegate void UpdateDataDelegate(UIReuseCard card, int index);

    UICollection.CollectionUnitData? _data;
    CollectionRewardSlots _rewards = null!;

    public UpdateDataDelegate? EventUpdateData { get; set; }

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    public void RefreshSlot(UICollection.CollectionUnitData data)
    {
        _data = data;
        Refresh();
    }

    public override void Refresh()
    {
        if (_data is null)
            return;
        var row = _data.Data;
        SetTexture("tex_icon", row.iconPath ?? "");
        SetLabel("lbl_exp_cur_reward", $"{_data.current}");
        SetLabel("lbl_exp_max_reward", $"/{row.completeValue}");
        // Casts before dividing to keep the fraction: 5 of 20 kills fills the bar to 0.25 instead
        // of 0.
        SetProgressBar("bar_progress", (float)_data.current / row.completeValue);
        // Offers the area button only for a row with a location id above 0, which
        // OpenTooltipMonsterArea uses to look up the places.
        SetVisible("btn_area", row.locationInfoID > 0);
        _rewards.Show(_data);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_area")
            OpenTooltipMonsterArea();
    }

    protected override void OnInit() => _rewards = new(this);

    void OpenTooltipMonsterArea()
    {
        if (_data is not null && DataManager.Instance.GetCollectionLocateInfo(_data.Data.locationInfoID) is { } places)
            PopupMonsterLocation.OpenFrom(places);
    }
}
