using System.Text;
using Engine;

namespace VYRClient;

/// <summary>
/// The way to every asset of the game: a cache that forgets what nobody asks for, pools of instances, and loaders that
/// answer requests within a small share of each frame.
/// </summary>
public partial class ResourceManager : SingletonComponentDontDestroy<ResourceManager>, IEachFrame
{
    static readonly StringBuilder stringBuilder = new();

    /// <summary>The folder in lower case and the asset's name as it is.</summary>
    public static string PathMaker(string directoryPath, string assetName)
    {
        stringBuilder.Clear();
        var path = stringBuilder.Append(directoryPath.ToLowerInvariant()).Append('/').Append(assetName).ToString();
        Empty();
        return path;
    }

    /// <summary>Fills a message's numbered places.</summary>
    public static string AppendFormat(string format, params object?[] args)
    {
        Empty();
        return stringBuilder.AppendFormat(format, args).ToString();
    }

    /// <summary>Adds to what earlier calls left, unless it is to be cleared, and returns all of it.</summary>
    public static string Append(string text, bool clear = false)
    {
        if (clear)
            Empty();
        return stringBuilder.Append(text).ToString();
    }

    public void EachFrame()
    {
        UpdateLoader();
        UpdateCache();
        UpdateObject();
    }

    /// <summary>The scene ends: everything is forgotten, and instances that are out are taken back.</summary>
    public void ClearResource()
    {
        ClearHitCache();
        ClearHitObject();
    }

    /// <summary>Memory is short: idle instances go.</summary>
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

    /// <summary>Between uses the builder holds no memory.</summary>
    static void Empty()
    {
        stringBuilder.Clear();
        stringBuilder.Capacity = 0;
    }
}
