/*
 * Keeps a character's quest row and its name card marker in step, since SetQuest changes both
 * together. RefeshQuest looks up the quest id held by the ZoneCharacterBehavior, on enabling and
 * when the billboard is created, while disabling clears row and marker. Selection then relies on
 * the stored row alone.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Marks a character that a quest needs, and opens an NPC's quest dialogue.</summary>
public class ZoneCharacterBehavior_Quest : BehaviorBase<ZoneCharacterBehavior_Quest>
{
    public override BehaviorID behaviorID => BehaviorID.Quest;

    public QuestData? questData { get; private set; }

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        questData = null;
    }

    public void RefeshQuest() => SetQuest(_zoneCharBehavior.questID == 0 ? null : DataManager.Instance.GetQuestData(_zoneCharBehavior.questID));
    public void SetNullQuest() => SetQuest(null);
    public void UpdateQuestMarkIndicatorByDistance(bool isShowDistance) => zoneCharControl.UpdateQuestIndicatorActive(isShowDistance);

    public override void OnCreateUIBillBoard() => RefeshQuest();
    /// <summary>
    /// A monster can carry the quest marker but has no dialogue to open.
    /// </summary>
    public override bool CanInteraction() => questData is not null && !Rules.IsMonster();

    public override void OnSelect()
    {
        // completeValue serves as the message id here, the same value that NPCQuestEvent compares
        // with the finished dialogue.
        if (questData is not null)
            PopUpMessageNPC.Show((int)questData.completeValue, Rules.zId, Rules.charId, zccForLookAt: Rules.IsNpc() ? zoneCharControl : null);
    }

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
            RefeshQuest();
        else
            SetNullQuest();
    }

    void SetQuest(QuestData? quest)
    {
        questData = quest;
        zoneCharControl.SetNameCardMarker(quest is null ? eNameCardMarkerType.None : eNameCardMarkerType.Quest);
    }
}
