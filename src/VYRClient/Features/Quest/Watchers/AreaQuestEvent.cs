using VYRShareLib;

namespace VYRClient;

/// <summary>Completes a quest step when the player is in the quest's area.</summary>
public class AreaQuestEvent : QuestEvent
{
    AreaBox[]? _boxs;

    public override eQuestEventType EventType => eQuestEventType.Area;

    public override void OnEnter() => _boxs = _quest!.questData.areaData?.Boxs;

    public override void OnPlay()
    {
        if (_boxs is not { Length: > 0 })
            return;
        // Makes the next check raise onMoveUnit, even if the player stands still in the area.
        EventManager.Trigger.GetUnitTrigger().ReserveForceMoveTrigger();
        var group = EventManager.Trigger.GetAreaGroupTrigger(_boxs);
        group.onAreaGroup += OnArea;
        // Calls OnArea at once, because the player may already be in the area.
        group.ExecuteTrigger(OnArea);
    }

    public override void OnStop()
    {
        if (_boxs is not null && EventManager.IsInstall)
            EventManager.Trigger.GetAreaGroupTrigger(_boxs).onAreaGroup -= OnArea;
        _boxs = null;
    }

    /// <param name="instance">true for quests of an instance, which the client completes itself; false to send a request to the server</param>
    public override void OnExcute(bool instance)
    {
        if (instance)
            EventManager.TriggerAreaEvent(_quest!.questData.completeId, _quest.questId);
        else
            QuestManager.Instance.ReserveQuestComplete(new CS_QuestComplete { questId = _quest!.questId, characterzId = ZonePlayer.OwnRules?.zId ?? 0 });
    }

    /// <summary>Lets the player repeat the quest step by entering the area again.</summary>
    public override void OnRefused() => _completed = false;

    void OnArea(TriggerObject trigger, eAreaTriggerType type)
    {
        // Checks the zone too, because areas of different zones can have the same coordinates.
        if (type != eAreaTriggerType.In || _completed || !_quest!.questData.IsQuestZone(SceneLoader.Instance.enterZoneId))
            return;
        _completed = true;
        EventComplete();
    }
}
