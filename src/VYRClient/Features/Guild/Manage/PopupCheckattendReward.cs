using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the attendance rewards. They depend on the number of members who attended the day before.</summary>
public class PopupCheckattendReward : UIPopup2
{
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_close" or "btn_close2"))
            Hide();
    }

    protected override void OnInit() =>
        this.FillFromTop("grid", DataManager.Instance.loaderGuild?._guildDailyAttendDataList ?? [], CardCheckattendReward.CreateCard, (card, row) => card.SetData(row));
}
