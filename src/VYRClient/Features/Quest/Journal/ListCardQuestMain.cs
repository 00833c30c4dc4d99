/*
 * Heads one group in the journal's main quest list and shows its number, name and count of
 * completed objectives. Init must run before SetProgress, which needs the objective count stored
 * there. The folded and unfolded looks are separate sets of UI objects that hold the same texts,
 * so folding only switches which set is visible.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A story or awakening quest in the journal, with the number of its completed objectives.</summary>
public class ListCardQuestMain : FoldingCard
{
    public enum ProgressType { Complete, Progressing }

    /// <summary>
    /// Prefixes of the UI keys of both looks. Each text is written to both, so that a toggle needs
    /// no refill.
    /// </summary>
    static readonly string[] Looks = ["fold", "foldout"];

    int _subQuestCount;
    ProgressType _currentProgressType;

    /// <summary>The quest's first step.</summary>
    public QuestData? questData { get; private set; }
    public int questNumber { get; private set; }

    public ProgressType GetProgressType() => _currentProgressType;

    public void Init(QuestData head, int number, int subQuestCount)
    {
        questData = head;
        questNumber = number;
        _subQuestCount = subQuestCount;
        foreach (var look in Looks)
        {
            SetLabel($"{look}_num", $"{number}");
            SetLabel($"{look}_name", head.questName, localize: true);
        }
    }

    /// <param name="num">number of completed objectives</param>
    public void SetProgress(ProgressType progressType, int num)
    {
        // Kept because QuestInfoFrame reads it to choose its own state.
        _currentProgressType = progressType;
        var shown = progressType == ProgressType.Complete ? "complete" : "progress";
        foreach (var look in Looks)
        {
            SetVisible($"{look}_base_complete", progressType == ProgressType.Complete);
            SetVisible($"{look}_base_progress", progressType == ProgressType.Progressing);
            // With 2 of 5 objectives done the two labels read "(2" and "/5)". A quest without
            // objectives clears both.
            SetLabel($"{look}_{shown}_num", _subQuestCount > 0 ? $"({num}" : "");
            SetLabel($"{look}_{shown}_numMax", _subQuestCount > 0 ? $"/{_subQuestCount})" : "");
        }
    }

    protected override void ShowFoldState()
    {
        SetVisible("base_fold", foldState == FoldState.Fold);
        SetVisible("base_foldout", foldState == FoldState.UnFold);
    }
}
