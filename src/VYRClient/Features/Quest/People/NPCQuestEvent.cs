using VYRShareLib;

namespace VYRClient;

/// <summary>Marks a quest step's NPC, and completes the step after the dialogue.</summary>
public class NPCQuestEvent : QuestEvent
{
    const int NullQuestID = 0;

    /// <summary>Actor id and character id of the NPC that the player has talked to.</summary>
    int _npcZccId, _npcChaId;

    public override eQuestEventType EventType => eQuestEventType.NPCTalk;

    int questID => _quest!.questId;
    int questCharID => DataManager.Instance.GetQuestData(questID)!.completeId;
    long questTalkMessageID => DataManager.Instance.GetQuestData(questID)!.completeValue;

    public override void OnEnter() => _npcZccId = _npcChaId = 0;

    public override void OnPlay()
    {
        StopListening();
        var triggers = EventManager.Trigger;
        triggers.GetUnitTrigger().onCreateUnit += OnCreateNPC;
        triggers.GetUnitTrigger().onDeleteUnit += OnDeleteNPC;
        triggers.GetNPCTalkTrigger().onNPCTalk += OnNPCTalk;
        SetNPCQuestByCharID(questCharID, questID);
    }

    public override void OnPause() { }

    public override void OnStop()
    {
        StopListening();
        SetNPCQuestByCharID(questCharID, NullQuestID);
        // Skips AssignNextDialogue if the closing game has already destroyed the EventManager.
        if (EventManager.IsInstall)
            QuestManager.Instance.AssignNextDialogue(questCharID);
    }

    public override void OnExit() => _npcZccId = _npcChaId = 0;

    public bool Awaits(int charId) => !_completed && !_quest!.IsCompletedQuest() && questCharID == charId;

    /// <param name="instance">true for quests of an instance, which the client completes itself; false to send a request to the server</param>
    public override void OnExcute(bool instance)
    {
        if (instance)
        {
            EventManager.NpcInteractionEvent(questCharID, questID);
            return;
        }
        if (ZoneCharacterControl.GetZoneCharacterControl(_npcZccId) is not { } npc || npc.GetCharacterAi().charId != _npcChaId)
            return;
        // Requests the completion. args always has three values, of which a dialogue sets only the first.
        QuestManager.Instance.ReserveQuestComplete(new CS_QuestComplete { questId = questID, characterzId = _npcZccId, args = [_npcChaId, 0, 0] });
        SetNPCQuest(npc, NullQuestID);
    }

    public override void OnRefused()
    {
        _npcZccId = 0;
        _npcChaId = 0;
        _completed = false;
        OnPlay(); // waits for the dialogue again
    }

    void StopListening()
    {
        if (!EventManager.IsInstall)
            return;
        var triggers = EventManager.Trigger;
        triggers.GetUnitTrigger().onCreateUnit -= OnCreateNPC;
        triggers.GetUnitTrigger().onDeleteUnit -= OnDeleteNPC;
        triggers.GetNPCTalkTrigger().onNPCTalk -= OnNPCTalk;
    }

    void OnCreateNPC(int zid, int charid)
    {
        if (charid == questCharID)
            SetNPCQuestByZoneCharID(zid, questID);
    }

    void OnDeleteNPC(int zid, int charid)
    {
        if (charid == questCharID)
            SetNPCQuestByZoneCharID(zid, NullQuestID);
    }

    void OnNPCTalk(int messageId, bool result, int zid, int charid)
    {
        if (!result || messageId != questTalkMessageID || charid != questCharID || ZoneCharacterControl.GetZoneCharacterControl(zid) == null)
            return;
        _npcZccId = zid;
        _npcChaId = charid;
        _completed = true;
        EventComplete();
        OnStop();
    }

    void SetNPCQuestByCharID(int charID, int questId)
    {
        if (!ZoneManager.IsInstall)
            return;
        foreach (var npc in ZoneManager.Instance.FindAllCharacterByCharId(charID))
            SetNPCQuest(npc, questId);
    }

    void SetNPCQuestByZoneCharID(int zid, int questId)
    {
        if (ZoneCharacterControl.GetZoneCharacterControl(zid) is { } npc)
            SetNPCQuest(npc, questId);
    }

    /// <summary>Assigns a quest to an NPC. <see cref="NullQuestID"/> removes the quest of this <see cref="NPCQuestEvent"/> from the NPC.</summary>
    public void SetNPCQuest(ZoneCharacterControl zcc, int newQuestID)
    {
        if (zcc.GetZoneCharacterBehavior() is not { } behavior)
            return;
        if (newQuestID != NullQuestID)
        {
            behavior.SetQuestCharacter(newQuestID, active: true);
            return;
        }
        // Keeps another quest that the NPC may already have.
        var hasOtherQuest = behavior.questID != NullQuestID && behavior.questID != questID;
        if (hasOtherQuest)
            return;
        // Calls SetQuestCharacter only after the dialogue, because that method may open the NPC's own window.
        if (_completed)
            behavior.SetQuestCharacter(NullQuestID, active: false);
        else
            behavior.ForgetQuest();
    }
}
