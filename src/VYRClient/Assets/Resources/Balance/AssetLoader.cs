/*
 * Uses the base class to load, but keeps the asset itself and hands it to callBackAsset from
 * Excute or Push.
 */
using Engine;

namespace VYRClient;

/// <summary>Loads the asset at a path, without creating an instance of it.</summary>
public class AssetLoader : AssetObjectLoader
{
    Type assetType = typeof(Asset);
    EngineObject? asset;
    Action<uint, EngineObject?>? callBackAsset;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.Asset;

    public void SetDataAsset(string? path, uint key, Type type, Action<uint, EngineObject?>? callBack, byte priority, bool resourceData = false, bool dynamicCache = true)
    {
        // The base gets no callback, so an empty path is answered with null at the first Excute,
        // not here.
        SetData(path, key, callBack: null, priority, resourceData, dynamicCache);
        assetType = type;
        callBackAsset = callBack;
        asset = null;
    }

    public override bool Excute()
    {
        TryLoad(assetType);
        if (isDone)
            AnswerAsset();
        return isDone;
    }

    public override void Push()
    {
        // Must precede base.Push, which sets the key to 0 that the callback receives.
        AnswerAsset();
        assetType = typeof(Asset);
        base.Push();
    }

    /// <summary>
    /// Replaces the base step that would queue the creation of an instance and clear the key.
    /// </summary>
    protected override void CbExcute(EngineObject? asset) => this.asset = asset;

    void AnswerAsset()
    {
        var waiting = callBackAsset;
        var found = asset;
        callBackAsset = null;
        asset = null;
        waiting?.Invoke(key, found);
    }
}
