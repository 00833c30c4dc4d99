using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>The button that moves the player's character to the castle's tower.</summary>
public class WidgetSiegeGuide : UIVYRWidget
{
    public enum SiegeTarget { Tower }

    const float BeforeDoor = 4;

    public void GuideMoveToTarget(SiegeTarget target)
    {
        var player = ZonePlayer.Instance;
        var tables = DataManager.Instance;
        if (player.HasAutoPlay())
            player.ClearAutoPlay(clearPause: false);
        if (tables.GetCastleWarfareTable(SiegeManager.instance.GetCurrentCastleId()) is not { } castle || !SiegeManager.IsInSiegeArea)
            return;
        // Selects the tower's trigger. For other targets, the id 0 prevents the move, because no trigger has it.
        var triggerId = target == SiegeTarget.Tower ? castle.autoMoveTriggerId : 0;
        if (tables.loaderEventTrigger.GetAreaTriggerData(triggerId) is { } area)
            // auto is false because the player has ordered the move.
            player.CommandMove(eMoveMethod.AutoLong, StopAtClosedDoor(area.CenterPoint), auto: false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_guidecenter")
            GuideMoveToTarget(SiegeTarget.Tower);
    }

    /// <summary>Returns the goal, or a point in front of the castle's door if that blocks the path.</summary>
    static Vector3 StopAtClosedDoor(Vector3 goal)
    {
        var hero = ZonePlayer.OwnCharacter;
        var door = ZoneManager.Instance.ZCCList.Find(WidgetHudSiege.IsStandingDoor);
        if (hero == null || door == null)
            return goal;
        var outwards = Vector3.Normalize((door.Transform.Position - goal) with { Y = 0 });
        var isOutside = Vector3.Dot(hero.Transform.Position - door.Transform.Position, outwards) > 0;
        return isOutside ? door.Transform.Position + outwards * BeforeDoor : goal;
    }
}
