using System.Text;
using Engine;

namespace VYRClient;

/// <summary>Loads and caches assets by path, pools instances, and runs queued loaders.</summary>
public partial class ResourceManager : SingletonComponentDontDestroy<ResourceManager>, IEachFrame
{
    static StringBuilder stringBuilder = new();

    /// <summary>Returns the path of an asset, with the folder in lower case.</summary>
    public static string PathMaker(string directoryPath, string assetName)
    {
        stringBuilder.Clear();
        var path = stringBuilder.Append(directoryPath.ToLowerInvariant()).Append('/').Append(assetName).ToString();
        ClearBuilder();
        return path;
    }

    /// <summary>Replaces the numbered placeholders of <paramref name="format"/>.</summary>
    public static string AppendFormat(string format, params object?[] args)
    {
        ClearBuilder();
        return stringBuilder.AppendFormat(format, args).ToString();
    }

    /// <summary>Appends a text to a shared buffer, and returns the buffer's whole content.</summary>
    [PublicAPI]
    public static string Append(string text, bool clear = false)
    {
        if (clear)
            ClearBuilder();
        return stringBuilder.Append(text).ToString();
    }

    public void EachFrame()
    {
        UpdateLoader();
        UpdateCache();
        UpdateObject();
    }

    /// <summary>Removes assets that can expire, and destroys all pooled objects, even those in use.</summary>
    public void ClearResource()
    {
        ClearHitCache();
        ClearHitObject();
    }

    /// <summary>Destroys the pooled objects that are not in use, to free their memory.</summary>
    public void FlushResource() => FlushHitObject();

    protected override void OnWake()
    {
        CreatePoolRoot();
        hitObjectSize = hitObjectDefaultSize;
    }

    protected override void OnDestroyed()
    {
        hitCachePool.ClearPool();
        ClearLoader();
        hitObjectSize = hitObjectDefaultSize;
        hitObjectPool.ClearPool();
        base.OnDestroyed();
    }

    /// <summary>Replaces the shared string builder, to free its memory. Setting its capacity to 0 would leave an empty block at each use, and slow down the next.</summary>
    static void ClearBuilder() => stringBuilder = new();
}
