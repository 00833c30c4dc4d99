/*
 * Reuses the base class's entries and counting, but requests assets and delivers them through
 * callBackAssets. Excute answers once every entry is complete, and Push answers null if that has
 * not happened.
 */
using Engine;

namespace VYRClient;

/// <summary>Loads several assets without creating instances of them.</summary>
public class AssetsLoader : AssetObjectsLoader
{
    Type assetType = typeof(Asset);
    Action<uint, EngineObject?[]?>? callBackAssets;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.Assets;

    public void SetDataAsset(string?[]? paths, uint key, Type type, Action<uint, EngineObject?[]?>? callBack, byte priority)
    {
        // The base gets no callback, so null or empty paths yield an empty array at the first
        // Excute.
        SetData(paths, key, callBack: null, priority);
        assetType = type;
        callBackAssets = callBack;
    }

    public override bool Excute()
    {
        // Begin starts the requests only once. Later calls do nothing.
        Begin();
        // The array follows the order of the paths. For "a", "" and "b", the empty one counts at
        // once, two answers complete the three, and its place holds null.
        if (isDone)
            AnswerAssets([.. entityList.Select(entity => entity.asset)]);
        return isDone;
    }

    public override void Push()
    {
        AnswerAssets(assets: null);
        assetType = typeof(Asset);
        base.Push();
    }

    protected override bool Request(AssetEntity entity)
    {
        if (entity.path.Length == 0)
            return false;
        // CbExcuteAsset may run within this call, after entity.key is set.
        ResourceManager.TryGetAsset(entity.path, assetType, out entity.key, CbExcuteAsset);
        return true;
    }

    void CbExcuteAsset(uint key, EngineObject? asset)
    {
        var entity = Complete(key);
        // An answer that arrives after a reset finds no entry and is dropped.
        if (entity is not null)
            entity.asset = asset;
    }

    void AnswerAssets(EngineObject?[]? assets)
    {
        var waiting = callBackAssets;
        callBackAssets = null;
        waiting?.Invoke(key, assets);
    }
}
