using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial that opens the notice board, and shows how a wanted quest is accepted.</summary>
public class LockTutorialWanted : TutorialUiBase
{
    public override void Show()
    {
        base.Show();
        // Opens the notice board of the previous epic quest. Other boards may have no quest.
        var quests = QuestManager.Instance;
        var previous = quests.GetQuestsFromCategory(eQuestCategory.Epic) is [var current, ..] ? quests.GetQuestData(current.questData.prevQuestId) : null;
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
            // The notice board opens the journal instead if it has nothing for the player.
            case 3 when UIManager.IsShown<WindowQuest>():
                Close();
                break;
            case 4:
                PointAt(scene: 4, UIName.POPUP_MESSAGE_BOX, "btn_cancel2");
                break;
        }
    }
}
