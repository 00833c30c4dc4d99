using System.Collections;
using Engine;

namespace VYRClient;

// Frees memory during play.
public partial class GameManager
{
    /// <summary>Time of the last garbage collection that low memory caused, in seconds of real time.</summary>
    public static double lastFlushTickLow;

    /// <summary>Game times of the last flush, full flush and player input, in seconds.</summary>
    public static double lastFlushTickSoft, lastFlushTickHard, lastFlushInputTick;

    Memory MemoryFlushing => field ??= new(this);

    /// <summary>Collects garbage and destroys idle pooled objects. A soft flush only collects garbage, and does nothing if the last flush was recent.</summary>
    /// <returns>a coroutine to wait for; null if <paramref name="soft"/> is true or nothing was started</returns>
    public Coroutine? FlushMemory(bool soft) => MemoryFlushing.Flush(soft);

    /// <summary>Whether <see cref="Collect"/> collects garbage. Off in processes that run many short games, to save time.</summary>
    public static bool CollectsGarbage { get; set; } = true;

    /// <summary>Collects garbage in the background, while frames go on.</summary>
    public static void Collect()
    {
        if (!CollectsGarbage)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Frees memory when the system runs low, and regularly in zones.</summary>
    sealed class Memory(GameManager self)
    {
        // These constants are in seconds.
        const int flushLimitLowDeltaTime = 60;
        const int flushMinDeltaTime = 600;
        const int flushActiveTime = 1200;
        const int flushActiveDeltaTime = 2400;
        const int flushDeactiveDeltaTime = 1200;

        bool flushing;

        public Coroutine? Flush(bool soft)
        {
            var now = Clock.ExactTime;
            // Skips a soft flush if the last flush, soft or full, was less than flushMinDeltaTime ago.
            if (soft && now - lastFlushTickSoft < flushMinDeltaTime)
                return null;
            // Sets the flush times even if nothing is flushed below. Otherwise, FlushIfDue would retry in every frame.
            lastFlushTickSoft = now;
            if (!soft)
                lastFlushTickHard = now;
            if (!ResourceManager.IsInstall || flushing)
                return null;
            if (!soft)
                ResourceManager.Instance.FlushResource();
            flushing = true;
            var work = self.StartCoroutine(CoCollectMemory());
            // Returns null after a soft flush, so that callers do not wait for it.
            return soft ? null : work;
        }

        public void OnLow()
        {
            if (Clock.RealTime - lastFlushTickLow < flushLimitLowDeltaTime)
                return;
            lastFlushTickLow = Clock.RealTime;
            Collect();
        }

        /// <summary>Frees memory regularly in zones, less often while the player is active.</summary>
        public void FlushIfDue()
        {
            if (!IsInZone)
                return;
            var now = Clock.ExactTime;
            if (Input.AnyKey)
                lastFlushInputTick = now;
            var isActive = now - lastFlushInputTick < flushActiveTime;
            var period = isActive ? flushActiveDeltaTime : flushDeactiveDeltaTime;
            if (now - lastFlushTickHard > period)
                Flush(soft: false);
        }

        /// <summary>Collects garbage one frame later, when a full flush has destroyed the idle pooled objects.</summary>
        IEnumerator CoCollectMemory()
        {
            yield return null;
            Collect();
            flushing = false;
        }
    }
}
