using System.Collections;
using Engine;

namespace VYRClient;

// When memory is given back.
public partial class GameManager
{
    /// <summary>When memory was last collected because it ran low, in real seconds. These clocks outlive a restart in place.</summary>
    public static double lastFlushTickLow;

    /// <summary>When memory was last flushed, at all and thoroughly, and when a key was last held, in seconds of the game.</summary>
    public static double lastFlushTickSoft, lastFlushTickHard, lastFlushInputTick;

    Memory Flushing => field ??= new(this);

    /// <summary>Collects what nobody uses; a hard flush also gives back what is only kept for its next use.</summary>
    /// <returns>the work of a hard flush, to wait for; none when there is nothing to wait for</returns>
    public Coroutine? FlushMemory(bool soft) => Flushing.Flush(soft);

    /// <summary>Off in a process that runs many short games, where it would take most of their time.</summary>
    public static bool CollectsGarbage { get; set; } = true;

    /// <summary>Collects beside the game: the frames go on.</summary>
    public static void Collect()
    {
        if (!CollectsGarbage)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Gives memory back: at most once a minute when the system asks, and now and then in long stays in a zone.</summary>
    sealed class Memory(GameManager self)
    {
        const int flushLimitLowDeltaTime = 60;
        const int flushMinDeltaTime = 600;
        const int flushActiveTime = 1200;
        const int flushActiveDeltaTime = 2400;
        const int flushDeactiveDeltaTime = 1200;

        bool flushing;

        public Coroutine? Flush(bool soft)
        {
            var now = Clock.ExactTime;
            if (soft && now - lastFlushTickSoft < flushMinDeltaTime)
                return null;
            lastFlushTickSoft = now;
            if (!soft)
                lastFlushTickHard = now;
            if (!ResourceManager.IsInstall || flushing)
                return null;
            if (!soft)
                ResourceManager.Instance.FlushResource();
            flushing = true;
            var work = self.StartCoroutine(CoCollectMemory());
            return soft ? null : work;
        }

        public void OnLow()
        {
            if (Clock.RealTime - lastFlushTickLow < flushLimitLowDeltaTime)
                return;
            lastFlushTickLow = Clock.RealTime;
            Collect();
        }

        public void Step()
        {
            if (!IsInZone)
                return;
            var now = Clock.ExactTime;
            if (Input.AnyKey)
                lastFlushInputTick = now;
            var period = now - lastFlushInputTick < flushActiveTime ? flushActiveDeltaTime : flushDeactiveDeltaTime;
            if (now - lastFlushTickHard > period)
                Flush(soft: false);
        }

        /// <summary>A frame later: by then what was given back is destroyed.</summary>
        IEnumerator CoCollectMemory()
        {
            yield return null;
            Collect();
            flushing = false;
        }
    }
}
