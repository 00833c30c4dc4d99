using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial that opens a notice board, and shows how to accept a wanted quest.</summary>
public class LockTutorialWanted : TutorialUiBase
{
    public override void Show()
    {
        base.Show();
        var quests = QuestManager.Instance;
        var previous = quests.GetQuestsFromCategory(eQuestCategory.Epic) is [var current, ..] ? quests.GetQuestData(current.questData.prevQuestId) : null;
        // Opens the notice board at which the previous epic quest ended.
        if (previous is not null)
            RepeatUntilTrue(SlowPollSeconds, () => Array.Exists(ZoneManager.Instance.FindAllCharacterByCharId(previous.completeId), TrySelectBoard));
    }

    static bool TrySelectBoard(ZoneCharacterControl character)
    {
        if (character.GetZoneCharacterBehavior() is not { } behavior || !behavior.IsCurrentBehavior(BehaviorID.RepeatQuestNPC))
            return false;
        return behavior.TrySelect();
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [3, 4]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 3 when UIManager.Shown<PopupWanted>() is { } board:
                AttachMarker(scene: 3, ObjectOf(board.FindFirstWantedCardAcceptQuestBtnUIEventObj()));
                break;
            // Closes the tutorial if the quest journal has opened, because the notice board has no quest then.
            case 3 when UIManager.IsShown<WindowQuest>():
                Close();
                break;
            case 4:
                PointAt(scene: 4, UIName.POPUP_MESSAGE_BOX, "btn_cancel2");
                break;
        }
    }
}
