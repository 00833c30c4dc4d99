using Engine;

namespace VYRClient;

/// <summary>Requests instances of several templates.</summary>
public class ObjectsLoader : AssetObjectsLoader
{
    public override eBalanceLoader GetLoaderType() => eBalanceLoader.Objects;

    public void SetData(EngineObject?[]? templates, uint key, Action<uint, SceneObject?[]?>? callBack, byte priority)
    {
        SetEntities(templates?.Length ?? 0, key, callBack);
        for (var i = 0; i < templates?.Length; i++)
            entityList[i].asset = templates[i];
    }

    protected override bool Request(AssetEntity entity)
    {
        if (entity.asset == null)
            return false;
        // CbExcute may run within this call, after entity.key is set.
        ResourceManager.TryGetGameObject(entity.asset, out entity.key, CbExcute);
        return true;
    }
}
