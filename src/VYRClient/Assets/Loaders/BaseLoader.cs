using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Base class of the loaders. Runs their coroutines on the <see cref="AssetBundleManager"/>.</summary>
public abstract class BaseLoader
{
    [PublicAPI] public virtual void InitLoader() { }

    protected static Coroutine? StartCoroutine(IEnumerator routine) => AssetBundleManager.SetCoroutine(routine);
    protected static void StopCoroutine(Coroutine? coroutine) => AssetBundleManager.ResetCoroutine(coroutine);
    /// <summary>Stops every coroutine of the bundle manager, not only the loader's own.</summary>
    protected static void StopAllCoroutines() => AssetBundleManager.ResetAllCoroutine();
}
