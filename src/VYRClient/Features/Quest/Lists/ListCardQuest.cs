/*
 * Shows one quest by writing the same category and name into two sets of labels, one for the
 * normal look and one for the selected look. SetSelect then only switches which group is visible,
 * so both sets must be filled together.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A list row with the category and name of a quest.</summary>
public class ListCardQuest : UICard
{
    const string QuestRankLabelUiKey = "lbl_questrank", QuestRankSelectedLabelUiKey = "lbl_questrank_selected";
    const string QuestNameLabelUiKey = "lbl_questname", QuestNameSelectedLabelUiKey = "lbl_questname_selected";
    const string NoSelectGrpUiKey = "spr_noselect", SelectGrpUiKey = "spr_select";

    Quest? curQuest;

    [PublicAPI] public Quest? GetQuest() => curQuest;

    [PublicAPI]
    public void SetQuest(Quest? quest)
    {
        // Stores the quest before the check, so a null also replaces the former quest, while the
        // labels keep their last texts.
        curQuest = quest;
        if (quest?.questData is not { } row)
            return;
        var category = $"[{QuestManager.GetQuestCategoryText(row.questCategory)}]";
        SetLabelColor(QuestRankLabelUiKey, category, QuestManager.GetQuestCategoryColor(row.questCategory));
        SetLabelColor(QuestRankSelectedLabelUiKey, category, QuestManager.GetQuestCategoryColor(row.questCategory));
        SetLabel(QuestNameLabelUiKey, row.questName, localize: true);
        SetLabel(QuestNameSelectedLabelUiKey, row.questName, localize: true);
    }

    public void SetSelect(bool select)
    {
        SetVisible(SelectGrpUiKey, select);
        SetVisible(NoSelectGrpUiKey, !select);
    }

    protected override void OnInit() => SetSelect(select: false);
}
