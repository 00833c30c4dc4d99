/*
 * Shows a reward item together with its claim state, and turns clicks into one of three callbacks.
 * SetState makes only the click target of the current state visible, so the key that arrives in
 * OnUIEvent tells which callback to run. The owner assigns the callbacks and sets the state; the
 * card itself sends no request. ShowItem is static because PopupBingo also uses it for its dice
 * item slot.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The reward for one line of the bingo board, or for the whole board.</summary>
public class CardBingoReward : UICard
{
    public enum State { Default, Complete, GotReward }

    public const string UIEventKey_SelectCompletionState = "completeSelect", UIEventKey_SelectDefaultState = "defaultSelect";
    public const string UIEventKey_SelectGotRewardState = "gotRewardSelect";

    static readonly Action Nothing = static () => { };

    /// <summary>
    /// Start as a no-op, so OnUIEvent can call them without a null check and an owner assigns only
    /// those it needs.
    /// </summary>
    public Action onSelectCompletionState = Nothing, onSelectDefaultState = Nothing, onSelectGotRewardState = Nothing;

    CardItem? _rewardItemCard;
    State _state;

    public State state => _state;

    /// <summary>Shows an item in a slot. The first call creates the slot's card.</summary>
    public static void ShowItem(ref CardItem? card, UIBase owner, string slotKey, ItemData? itemData, int count)
    {
        // Without item data the slot keeps whatever it showed before; nothing is cleared or
        // hidden.
        if (itemData is null)
            return;
        // Writes through the ref parameter into the caller's field, so later calls reuse the same
        // card.
        if (card == null)
            card = CardItem.CreateItemCard(owner.GetUIEventObject(slotKey)!.Object);
        if (card == null)
            return;
        card.SetPossibleTooltip(true);
        card.Show();
        card.SetItemDetail(itemData, count, isShowBG: true);
    }

    public void SetState(State newState)
    {
        // Stored as well as shown, because PopupBingo compares it with the next state to detect a
        // newly completed line.
        _state = newState;
        SetVisible("completeState", newState == State.Complete);
        SetVisible(UIEventKey_SelectCompletionState, newState == State.Complete);
        SetVisible("gotRewardState", newState == State.GotReward);
        SetVisible(UIEventKey_SelectGotRewardState, newState == State.GotReward);
        SetVisible(UIEventKey_SelectDefaultState, newState == State.Default);
    }

    public void SetRewardItem(ItemData? itemData, int count) => ShowItem(ref _rewardItemCard, this, "itemSlot", itemData, count);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Shows the item's tooltip when the player presses and holds the reward.
        if (type == UIEventType.Hold && _rewardItemCard != null)
            _rewardItemCard.OnUIEvent(CardItem.RectItemUIEventKey, type, uiEvent);
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case UIEventKey_SelectCompletionState: onSelectCompletionState(); break;
            case UIEventKey_SelectDefaultState: onSelectDefaultState(); break;
            case UIEventKey_SelectGotRewardState: onSelectGotRewardState(); break;
        }
    }

    protected override void OnInit() => SetState(State.Default);
}
