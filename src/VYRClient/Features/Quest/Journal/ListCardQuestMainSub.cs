/*
 * Shows one objective's text in two labels, one for the open look and one for the completed look,
 * of which one is visible at a time. The tab view calls SetComplete again whenever progress
 * changes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One objective of a story or awakening quest.</summary>
public class ListCardQuestMainSub : UICard
{
    const string LabelSubjectUIKey = "lbl_subject", LabelCompleteSubjectUIKey = "lbl_complete_subject";

    public QuestData? questData { get; private set; }

    public void Init(QuestData step)
    {
        questData = step;
        SetSubjectLabel(Localization.Get(step.completeDesc));
        // A card from the pool may still have the completed look of its last use.
        SetComplete(isComplete: false);
    }

    public void SetSubjectLabel(string? label)
    {
        SetLabel(LabelSubjectUIKey, label);
        SetLabel(LabelCompleteSubjectUIKey, label);
    }

    public void SetComplete(bool isComplete)
    {
        SetVisible(LabelSubjectUIKey, !isComplete);
        SetVisible(LabelCompleteSubjectUIKey, isComplete);
    }
}
