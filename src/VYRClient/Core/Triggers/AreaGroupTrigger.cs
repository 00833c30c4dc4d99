using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onAreaGroup"/> when the player enters or leaves an area that consists of several boxes.</summary>
public class AreaGroupTrigger : TriggerObject
{
    AreaTrigger[] areaTriggerList = [];
    eAreaTriggerType condition = eAreaTriggerType.Out;

    public event AreaTrigger.AreaDelegate? onAreaGroup;

    public AreaBox[] boxs { get; internal set; } = [];

    public override eTriggerType GetTriggerType() => eTriggerType.AreaGroup;
    public override bool IsTrigging() => onAreaGroup is not null;

    public override void StartTrigger()
    {
        // Counts the player as outside until the trigger of a box reports a change.
        condition = eAreaTriggerType.Out;
        areaTriggerList = Array.ConvertAll(boxs, Manager.GetAreaTrigger);
        foreach (var area in areaTriggerList)
            area.onArea += OnArea;
        Manager.GetUnitTrigger().onDeletePlayer += OnPlayerGone;
    }

    public override void StopTrigger()
    {
        foreach (var area in areaTriggerList)
            area.onArea -= OnArea;
        areaTriggerList = [];
        Manager.GetUnitTrigger().onDeletePlayer -= OnPlayerGone;
    }

    public override void ExecuteTrigger()
    {
        foreach (var area in areaTriggerList)
            area.ExecuteTrigger();
    }

    /// <summary>Calls <paramref name="onExecute"/> once for each box of the area, with the trigger that watches the box.</summary>
    public void ExecuteTrigger(AreaTrigger.AreaDelegate? onExecute)
    {
        foreach (var area in areaTriggerList)
            area.ExecuteTrigger(onExecute);
    }

    /// <summary>Resets the state when the player's character is removed: it may appear elsewhere.</summary>
    void OnPlayerGone(int zid, int chaid) => condition = eAreaTriggerType.Out;

    void OnArea(TriggerObject trigger, eAreaTriggerType type) => OnAreaGroup();

    // Checks all boxes, because the player may have left one box for another.
    void OnAreaGroup()
    {
        var position = Manager.GetUnitTrigger().Position;
        var now = eAreaTriggerType.Out;
        foreach (var box in boxs)
        {
            if (box.Contains(position))
                now = eAreaTriggerType.In;
        }
        if (now == condition)
            return;
        condition = now;
        onAreaGroup?.Invoke(this, now);
    }
}
