using VYRShareLib;

namespace VYRClient;

/// <summary>A new quest of the story or the awakening. It begins when the popup goes.</summary>
public class PopupHudQuestNew : PopupHudQuestBase
{
    protected override string ButtonKey => "btn_quest_accept";

    public static void CreateUIQuestNew(QuestData row) => Open<PopupHudQuestNew>(row);

    protected override void Settle() => AcceptQuest();

    void AcceptQuest() => QuestManager.Instance.SubscribeQuest(questId);
}
