namespace VYRClient;

/// <summary>Three buttons to select a filter by sender. The parent window must filter the mails itself.</summary>
public class CardMailSort : UICard
{
    /// <summary>Runs when the player clicks a button, with the selected <see cref="WindowMailBox.eMailSortType"/>.</summary>
    public CallBackDelegate? callBackFunction;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_sortType_1" or "btn_sortType_2" or "btn_sortType_3"))
            callBackFunction?.Invoke(key[^1] - '0');
    }
}
