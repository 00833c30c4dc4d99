/*
 * Counts frames in a field and registers it as a watch.
 */
using Engine;
using VYRClient;

namespace Dowlit;

public class WatchTestItem : Component, IEachFrame
{
    public int num;

    void IEachFrame.EachFrame() => num++;

    protected override void OnStart() => Debug.WatchContinue(nameof(num), this);
}
