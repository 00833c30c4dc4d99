/*
 * Fills a popup with a quest's texts and rewards, and settles the quest as the popup goes away.
 * Open creates the popup, then calls SetQuest before Show. The subclass's button and the back
 * button lead to Close, which settles and then deletes, while Hide settles only a popup that is
 * still shown. Both share one flag, so whichever comes second does nothing more.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Presents a quest with its rewards. <see cref="Settle"/> runs once when the popup closes.</summary>
public abstract class PopupHudQuestBase : UIPopup2
{
    protected const int ItemPlaces = 4;

    readonly List<CardItem> itemCards = [];
    bool _isSettled;

    public int questId { get; private set; }
    protected abstract string ButtonKey { get; }

    public void SetQuest(QuestData row)
    {
        questId = row.questId;
        SetLabel("lbl_title", row.questName, localize: true);
        SetLabel("lbl_desc", row.questDesc, localize: true);
        List<QuestManager.ItemDataCountPair> items = [];
        QuestManager.GetPlainReward(row, out var gold, out var exp, items);
        SetLabel("lbl_reward1", gold.ToStringCurrency());
        SetLabel("lbl_reward2", exp.ToStringCurrency());
        // Removes the cards of an earlier call, so that the count below starts at 0 again.
        itemCards.ForEach(card => UIManager.Instance.DeleteUI(card.ID));
        itemCards.Clear();
        foreach (var (item, count) in items.Take(ItemPlaces))
        {
            // The number of cards made so far picks the place, so a failed card leaves no gap: if
            // the second of three fails, the third goes to item_pos_1.
            if (CardItem.CreateItemCard(GetUIEventObject($"item_pos_{itemCards.Count}")!.Object) is not { } card)
                continue;
            card.SetItemDetail(item, count, isShowBG: true);
            itemCards.Add(card);
        }
        OnItemsPlaced(itemCards.Count);
    }

    public override void Show()
    {
        _isSettled = false;
        base.Show();
    }

    public override void Hide()
    {
        if (IsShow)
            SettleOnce();
        base.Hide();
    }

    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == ButtonKey)
            Close();
    }

    /// <summary>Opens the popup, unless it already shows this quest, for example after a reconnect.</summary>
    protected static void Open<T>(QuestData row) where T : PopupHudQuestBase
    {
        if (UIManager.Shown<T>() is { } shown && shown.questId == row.questId)
            return;
        if (UIManager.Instance.CreateUI<T>() is not { } popup)
            return;
        popup.SetQuest(row);
        popup.Show();
    }

    protected abstract void Settle();
    protected virtual void OnItemsPlaced(int count) { }

    /// <summary>Accepts the quest or claims its reward, unless this popup has already done so.</summary>
    void SettleOnce()
    {
        if (_isSettled)
            return;
        // Set before the call, so that a Hide or Close during Settle cannot settle again.
        _isSettled = true;
        Settle();
    }

    void Close()
    {
        SettleOnce();
        UIManager.Instance.DeleteUI(ID);
    }
}
