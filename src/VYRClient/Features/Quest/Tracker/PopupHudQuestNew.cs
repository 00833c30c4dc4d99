using VYRShareLib;

namespace VYRClient;

/// <summary>Presents a new story or awakening quest. Closing the popup starts the quest.</summary>
public class PopupHudQuestNew : PopupHudQuestBase
{
    protected override string ButtonKey => "btn_quest_accept";

    public static void CreateUIQuestNew(QuestData row) => Open<PopupHudQuestNew>(row);

    protected override void Settle() => AcceptQuest();

    void AcceptQuest() => QuestManager.Instance.SubscribeQuest(questId);
}
