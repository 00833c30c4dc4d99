using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Turns requests into routines, which run on the bundle manager.</summary>
public abstract class BaseLoader
{
    public virtual void InitLoader() { }

    protected static Routine? StartRoutine(IEnumerator routine) => AssetBundleManager.SetCoroutine(routine);
    protected static void StopRoutine(Routine? routine) => AssetBundleManager.ResetCoroutine(routine);
    /// <summary>Stops every routine of the bundle manager, not only the loader's own.</summary>
    protected static void StopAllRoutines() => AssetBundleManager.ResetAllCoroutine();
}
