/*
 * Shows the price of a teleport to one quest's target and asks QuestManager to start it when
 * btn_teleport is used. SetFrom must run first, because it supplies the quest, the price and the
 * widget that receives the callbacks.
 */
namespace VYRClient;

/// <summary>Offers a paid teleport to the quest's target, beside the tapped quest card.</summary>
public class CardHudQuestTeleport : UICard
{
    const float ReadySeconds = 1;

    WidgetHudQuest rootUI = null!;
    int questID;

    public long teleportPrice { get; private set; }

    public void SetFrom(WidgetHudQuest root, int questId, long price)
    {
        rootUI = root;
        questID = questId;
        teleportPrice = price;
        SetLabel("lable_teleport_cost", price.ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key != "btn_teleport")
            return;
        // The two callbacks set and clear the widget's lock, during which quest cards ignore taps.
        var hasStarted = QuestManager.Instance.TryQuestTeleport(questID, teleportPrice, ReadySeconds, rootUI.OnReadyTeleport, rootUI.OnEndReadyTeleport);
        if (hasStarted)
            rootUI.OnCardTeleportBtn();
    }
}
