namespace LocalServer;

/// <summary>Runs actions after a delay. They cannot be cancelled.</summary>
sealed class Timers(LocalServers servers)
{
    readonly PriorityQueue<Action, (double Due, long Order)> _waiting = new();
    long _count;

    public void After(double seconds, Action act)
    {
        _waiting.Enqueue(act, (servers.Clock.Seconds + seconds, _count));
        _count++;
    }

    public void Step()
    {
        // Runs only timers added before this step. Otherwise, actions that keep adding timers would loop endlessly.
        var before = _count;
        while (_waiting.TryPeek(out var act, out var time) && time.Due <= servers.Clock.Seconds && time.Order < before)
        {
            _waiting.Dequeue();
            try
            {
                act();
            }
            catch (Exception error)
            {
                servers.Log.Error($"A timer failed: {error}");
            }
        }
    }
}
