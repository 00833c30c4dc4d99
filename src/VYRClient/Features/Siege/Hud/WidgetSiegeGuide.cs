using VYRShareLib;

namespace VYRClient;

/// <summary>The button that walks the hero to the castle's tower.</summary>
public class WidgetSiegeGuide : UIVYRWidget
{
    public enum SiegeTarget { Tower }

    public void GuideMoveToTarget(SiegeTarget target)
    {
        var (player, tables) = (ZonePlayer.Instance, DataManager.Instance);
        if (player.HasAutoPlay())
            player.ClearAutoPlay(false);
        if (tables.GetCastleWarfareTable(SiegeManager.instance.GetCurrentCastleId()) is not { } castle || !SiegeManager.IsInSiegeArea)
            return;
        if (tables.loaderEventTrigger.GetAreaTriggerData(target == SiegeTarget.Tower ? castle.autoMoveTriggerId : 0) is { } area)
            player.CommandMove(eMoveMethod.AutoLong, area.CenterPoint, false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_guidecenter")
            GuideMoveToTarget(SiegeTarget.Tower);
    }

    public override void Refresh() { }
    protected override void OnInit() { }
}
