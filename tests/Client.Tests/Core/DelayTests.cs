/*
 * Checks the three ways to delay work: the queues of DelayActionsProcess, the coroutines of
 * CoroutineUtil and the shared Waiters. The queues move only when Update is called with the
 * seconds that passed, so most tests pass time by hand; the coroutines need real frames of the
 * headless game. Actions made by Call write their name into _calls, which shows what ran and in
 * which order.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public class DelayTests : HeadlessGame
{
    public sealed class Owner : Component;

    /// <summary>
    /// xUnit creates the class anew for each test, so the queue and the list start empty.
    /// </summary>
    readonly DelayActionsProcess _process = new();
    readonly List<string> _calls = [];

    Action Call(string name) => () => _calls.Add(name);

    [Fact]
    public void Delayed_actions_run_after_their_ticks_or_seconds()
    {
        _process.AddTickDelayAction(3, Call("ticks"));
        _process.AddSecondDelayAction(0.5f, () =>
        {
            _calls.Add("seconds");
            _process.AddSecondDelayAction(0, Call("added"));
        });
        _process.Update(0.2f);
        _process.Update(0.2f);
        Assert.Empty(_calls);
        _process.Update(0.2f);
        // The third update is the third tick and also brings the time to 0.6 seconds, past the
        // limit of 0.5. The action added with a delay of 0 by a running action still runs in the
        // same update, before the tick actions.
        Assert.Equal(["seconds", "added", "ticks"], _calls);
    }

    [Fact]
    public void Conditions_of_delayed_actions_are_checked_once_per_interval()
    {
        var asked = 0;
        _process.AddGeneralDelayAction(() =>
        {
            asked++;
            return asked == 2;
        }, 1);
        _process.AddGeneralDelayAction(() => throw new InvalidOperationException("never"), 0);
        _process.Update(2.5f);
        // Two and a half intervals passed at once, but the condition is asked only once.
        Assert.Equal(1, asked);
        // The half second left over from the update before counts, so 0.5 more completes an
        // interval. The condition is now true, which ends the action, and the next update does not
        // ask again.
        _process.Update(0.5f);
        _process.Update(5);
        Assert.Equal(2, asked);
    }

    [Fact]
    public void A_failing_delayed_action_is_removed_and_the_next_one_runs()
    {
        _process.AddSecondDelayAction(0, () => throw new InvalidOperationException("delayed on purpose"));
        _process.AddSecondDelayAction(0, Call("next"));
        var asked = 0;
        _process.AddGeneralDelayAction(() =>
        {
            asked++;
            if (asked == 1)
                throw new InvalidOperationException("asked on purpose");
            return true;
        }, 0.1f);
        _process.Update(0.1f);
        // Only 0.05 seconds since the last question, less than the interval, so the condition is
        // not asked.
        _process.Update(0.05f);
        Assert.Equal(["next"], _calls);
        Assert.Equal(1, asked);
        // Unlike a failed action, a condition that threw stays in the queue and is asked again
        // after its interval.
        _process.Update(0.1f);
        Assert.Equal(2, asked);
        ExpectError("delayed on purpose");
        ExpectError("asked on purpose");
    }

    [Fact]
    public void A_delayed_action_may_clear_the_queue_that_runs_it()
    {
        _process.AddSecondDelayAction(0, () =>
        {
            // Clears the queue while Update is going through it. "old" must no longer run although
            // it was due in the same update, and "new" must not be lost.
            _process.Clear();
            _process.AddSecondDelayAction(0, Call("new"));
        });
        _process.AddSecondDelayAction(0, Call("old"));
        _process.Update(0.1f);
        _process.Update(0.1f);
        Assert.Equal(["new"], _calls);
    }

    [Fact]
    public void CoroutineUtil_delays_actions_by_frames_or_seconds()
    {
        var owner = new SceneObject("owner").AddComponent<Owner>();
        // Zero frames, or no checker, means that the action runs inside StartCoroutine, before any
        // frame.
        owner.StartCoroutine(CoroutineUtil.DelayRoutineTick(0, Call("at once")));
        owner.StartCoroutine(CoroutineUtil.CheckRoutine(checker: null, 1, Call("unchecked")));
        Assert.Equal(["at once", "unchecked"], _calls);

        owner.StartCoroutine(CoroutineUtil.DelayRoutineTick(3, Call("three frames")));
        owner.StartCoroutine(CoroutineUtil.DelayRoutine(1, Call("a second")));
        Frames(2, 0.1f);
        Assert.Equal(2, _calls.Count);
        Frames(1, 0.1f);
        Assert.Equal("three frames", _calls[2]);
        // Together with the three frames before, this makes ten frames of 0.1 seconds, one full
        // second.
        Frames(7, 0.1f);
        Assert.Equal("a second", _calls[3]);
    }

    /// <summary>
    /// Halves go to the even tenth: 0.25 becomes 0.2, but 0.75 becomes 0.8. NaN becomes 0.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.2f)]
    [InlineData(0.75f, 0.8f)]
    [InlineData(0.04f, 0)]
    [InlineData(float.NaN, 0)]
    public void Waiters_are_rounded_to_tenths_of_a_second_and_shared(float asked, float given)
    {
        Assert.Equal(given, Waiters.Seconds(asked).Seconds);
        // Requests that round to the same tenth get the same object, so waiting needs no new one
        // each time.
        Assert.Same(Waiters.Seconds(given), Waiters.Seconds(asked));
    }
}
