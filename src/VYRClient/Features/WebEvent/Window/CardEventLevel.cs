/*
 * Draws one level reward in three variants, of which RefreshInfo shows the one that fits the
 * player's progress. OnInit must run first, because it makes the item card of each variant. The
 * variants all get the same texts and item, so a change of state is only a change of visibility.
 * The key btn_receiveitem sends the claim for the row's index.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Card of a level's reward, with a child object for each state: not reached, reached, claimed.</summary>
public class CardEventLevel : PooledEventCard
{
    /// <summary>
    /// Suffixes of the label names. Their order must match the item cards that RefreshInfo pairs
    /// with them by position.
    /// </summary>
    static readonly string[] States = ["basic", "avail", "comp"];

    CardItem? cardItem, cardItem1, cardItem2;

    public override void RefreshInfo()
    {
        if (eventData is null)
            return;
        var item = EventRewards.ItemOf(eventData);
        foreach (var (state, card) in States.Zip([cardItem, cardItem1, cardItem2]))
        {
            SetLabelFromLocalize($"lbl_dest_{state}", eventData.eventName!);
            SetLabel($"lbl_itemname_{state}", EventRewards.NameOf(item?.itemId ?? 0));
            SetLabel($"lbl_level_{state}", $"{EventRewards.OwnLevel}/{eventData.eventValue}");
            if (card != null)
                card.ShowItem(item is null ? null : DataManager.Instance.GetItemData(item.itemId), item?.count ?? 0);
        }
        var isTaken = Events.IsReceivedReward(eventType, eventData.index);
        SetVisible("obj_comp", isTaken);
        if (!isTaken) // otherwise obj_comp covers the other two
        {
            var isReached = Events.IsCanGetReward_Level(eventData.index);
            SetVisible("obj_avail", isReached);
            SetVisible("obj_basic", !isReached);
        }
        RefreshProgress(eventData.eventValue);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_receiveitem" && eventData is not null)
            Events.SendGetLevelReward(eventData.index);
    }

    protected override void OnInit()
    {
        cardItem = EventRewards.MakeItemCard(this, "obj_slot_basic");
        cardItem1 = EventRewards.MakeItemCard(this, "obj_slot_avail");
        cardItem2 = EventRewards.MakeItemCard(this, "obj_slot_comp");
    }

    void RefreshProgress(int goal)
    {
        // The first test caps the bar at 1 and also keeps a goal of 0 from being a divisor. The
        // cast prevents integer division: level 15 of 20 gives 0.75, level 25 of 20 gives 1.
        var fraction = EventRewards.OwnLevel >= goal ? 1 : (float)EventRewards.OwnLevel / goal;
        SetProgressBar("obj_progress_basic", fraction);
        SetProgressBar("obj_progress_avail", fraction);
    }
}
