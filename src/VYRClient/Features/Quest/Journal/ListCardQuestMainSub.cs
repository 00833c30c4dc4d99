using VYRShareLib;

namespace VYRClient;

/// <summary>One objective of a quest of the story or the awakening.</summary>
public class ListCardQuestMainSub : UICard
{
    const string LabelSubjectUIKey = "lbl_subject", LabelCompleteSubjectUIKey = "lbl_complete_subject";

    public QuestData? questData { get; private set; }

    public void Init(QuestData step)
    {
        questData = step;
        SetLabel(LabelSubjectUIKey, step.completeDesc, true);
        SetLabel(LabelCompleteSubjectUIKey, step.completeDesc, true);
        SetComplete(false);
    }

    public void SetComplete(bool isComplete)
    {
        SetVisible(LabelSubjectUIKey, !isComplete);
        SetVisible(LabelCompleteSubjectUIKey, isComplete);
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
