/*
 * Claims a completed quest's reward through QuestManager when the base class settles the popup,
 * and matches the item effects and background to the cards placed.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Presents a completed story or awakening quest. Closing the popup claims the reward.</summary>
public class PopupHudQuestComplete : PopupHudQuestBase
{
    protected override string ButtonKey => "btn_quest_reward_ok";

    public static void CreateUIQuestComplete(QuestData row) => Open<PopupHudQuestComplete>(row);

    protected override void Settle() => RewardQuest();

    protected override void OnItemsPlaced(int count)
    {
        // Visits unfilled places too: with count 2, effects 0 and 1 show, 2 and 3 hide.
        for (var i = 0; i < ItemPlaces; i++)
            SetVisible($"item_pos_{i}_effect", i < count);
        SetVisible("item_list_bg", count > 0);
    }

    void RewardQuest() => QuestManager.Instance.ReserveQuestReward(questId);
}
