/*
 * Binds the quest to the characters whose id equals the quest's dropCompleteId, so that their
 * collectable behaviour knows it. OnPlay covers characters already in the zone and subscribes to
 * onCreateUnit for later ones; OnStop undoes both.
 */
namespace VYRClient;

/// <summary>Allows the player to collect a quest's objects, but does not count them.</summary>
public class CollectionQuestEvent : QuestEvent
{
    public override eQuestEventType EventType => eQuestEventType.Collection;

    public override void OnPlay()
    {
        EventManager.Trigger.GetUnitTrigger().onCreateUnit += OnCreateNPC;
        BindAll(binding: true);
        // Sets the flag without calling EventComplete: this watcher reports nothing itself, yet
        // does not hold back another watcher of the same quest.
        _completed = true;
    }

    public override void OnStop()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onCreateUnit -= OnCreateNPC;
        BindAll(binding: false);
    }

    int GetCollectionTargetCharID() => _quest!.questData.dropCompleteId;

    void BindAll(bool binding)
    {
        // Uses an empty list without a ZoneManager, so OnStop also works after the zone is gone.
        foreach (var target in ZoneManager.IsInstall ? ZoneManager.Instance.FindAllCharacterByCharId(GetCollectionTargetCharID()) : [])
            SetBindingQuestCollectableBehavior(target, binding);
    }

    void OnCreateNPC(int zoneId, int charId)
    {
        if (charId == GetCollectionTargetCharID() && ZoneManager.Instance.FindCharacterByZid(zoneId) is { } target)
            SetBindingQuestCollectableBehavior(target, binding: true);
    }

    void SetBindingQuestCollectableBehavior(ZoneCharacterControl target, bool binding)
    {
        if (target.GetZoneCharacterBehavior() is not { } behavior || behavior.GetBehavior() is not ZoneCharacterBehavior_QuestCollectable collectable)
            return;
        if (binding)
            collectable.BindQuest(_quest!.questId);
        else
            collectable.UnBindQuest(_quest!.questId);
    }
}
