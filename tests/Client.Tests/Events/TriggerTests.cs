using System.Numerics;
using Engine;
using VYRClient;
using VYRDataLib;
using VYRShareLib;

namespace ClientTests;

public sealed class TriggerTests : HeadlessGame
{
    static TriggerManager Triggers => EventManager.Trigger;

    [Fact]
    public void Unused_area_triggers_are_removed_after_a_second_but_item_triggers_stay()
    {
        AreaBox[] boxes = [new(Vector3.Zero, Vector3.One)];
        var group = Triggers.GetAreaGroupTrigger(boxes);
        var items = Triggers.GetItemTrigger();
        var groupKey = group.key;
        var areaKey = Triggers.GetAreaTrigger(boxes[0]).key;
        Assert.NotSame(group, Triggers.GetAreaGroupTrigger([]));
        Seconds(0.6f);
        Assert.Same(group, Triggers.GetTrigger(groupKey));
        Seconds(0.6f);
        Assert.Null(Triggers.GetTrigger(groupKey));
        Seconds(1);
        Assert.Null(Triggers.GetTrigger(areaKey));
        Assert.True(Triggers.GetAreaGroupTrigger(boxes).key > areaKey);

        List<(bool, int, int)> enchanted = [];
        items.onEnchant += (isSuccess, item, level) => enchanted.Add((isSuccess, item, level));
        EventManager.ItemEvent(eItemTrigger.EnchantFail, 7, 3);
        EventManager.ItemEvent(eItemTrigger.Get, 7, 1);
        Assert.Equal([(false, 7, 3)], enchanted);
    }

    [Fact]
    public void A_timer_trigger_repeats_and_a_stopwatch_trigger_fires_once()
    {
        var ticks = 0;
        var rings = 0;
        Triggers.GetTimerTrigger(0.1f).onTrigger += _ => ticks++;
        Triggers.GetStopwatchTrigger(0.5f).onTrigger += _ => rings++;
        Frames(2, 0.25f);
        Assert.Equal((2, 0), (ticks, rings));
        Frames(8, 0.25f);
        Assert.Equal((10, 1), (ticks, rings));
    }

    [Fact]
    public void WaitAction_runs_for_the_given_time_and_each_manager_has_a_timer_of_its_own()
    {
        List<(Status, Status)> answers = [];
        for (var frame = 0; frame < 5; frame++)
        {
            Frames(1, 0.25f);
            answers.Add((EventManager.Instance.WaitAction(1), GraphManager.Instance.WaitAction(1)));
        }
        Assert.Equal([.. Enumerable.Repeat((Status.Running, Status.Running), 4), (Status.Success, Status.Success)], answers);
    }

    [Fact]
    public void A_new_area_trigger_reports_that_the_hero_is_outside()
    {
        List<eAreaTriggerType> answers = [];
        Triggers.GetAreaGroupTrigger([new AreaBox(Vector3.Zero, new Vector3(200, 0, 40))]).ExecuteTrigger((_, type) => answers.Add(type));
        Assert.Equal([eAreaTriggerType.Out], answers);
    }

    [Theory]
    [InlineData(false, 5, 2, 4)]
    [InlineData(false, 0, 1, 1)]
    [InlineData(true, 1, 2, 1)]
    public void ZoneAreaPath_adds_new_points_between_two_points_or_after_the_last(bool loop, int after, int index, float x)
    {
        var marker = new SceneObject("path").AddComponent<ZoneAreaPath>();
        var path = new SyncPath { loop = loop, points = [Vector3.Zero, new Vector3(2, 0, 0)] };
        marker.UpdateArea(path);
        marker.UpdateArea(path);
        Assert.Equal(index, marker.AddPoint(after));
        Assert.Equal(["0", "1", "2"], marker.Transform.Children.Select(point => point.Name));
        Assert.Equal(new Vector3(x, 0, 0), marker.Transform.Children[index].Position);
        Assert.Equal(1, marker.RemovePoint(2));
        Assert.Equal(2, marker.Transform.ChildCount);
    }
}
