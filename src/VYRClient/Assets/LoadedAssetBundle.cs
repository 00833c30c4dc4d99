/*
 * Pairs an open bundle with a count that starts at 1; OnUnload ignores the count, unloads first
 * and then raises unload.
 */
using Engine;

namespace VYRClient;

/// <summary>An open bundle with its reference count.</summary>
public class LoadedAssetBundle(AssetBundle assetBundle)
{
    public AssetBundle m_AssetBundle = assetBundle;
    public int m_ReferencedCount = 1;

    public event Action? unload;

    public void OnUnload(bool unloadAllLoadedObjects)
    {
        m_AssetBundle.Unload(unloadAllLoadedObjects);
        unload?.Invoke();
    }
}
