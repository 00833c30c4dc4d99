using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Loads the scenery of one cell of a streamed map, normally one object a frame.</summary>
public class StreamingObjectLoader : Component
{
    public int index = -1, lod = (int)eStreamLOD.__MAX__, loadLOD;

    /// <summary>Number of objects in the cell. If it is 0, <see cref="prefabList"/> is not loaded.</summary>
    public int count;

    /// <summary>Paths of further loaders, which become children of this loader.</summary>
    public string[]? subLoaders;

    public StreamObjEntity[]? prefabList;

    public bool IsSubLoading => subLoaders is { Length: > 0 };

    protected override void OnStart()
    {
        if (!StreamingManager.IsInstall)
            Destroy(Object);
        else if (count != 0 && prefabList is not null)
            StartCoroutine(Fill(prefabList));
    }

    IEnumerator Fill(StreamObjEntity[] entities)
    {
        if (StreamingManager.IsFastStreaming)
        {
            foreach (var entity in entities)
            {
                if (entity.prefab == null)
                    entity.prefab = AssetBundleManager.LoadAssetSync<Asset>(entity.path);
                TryCreate(entity);
            }
            yield break;
        }
        yield return null;
        for (var i = 0; i < entities.Length; i++)
        {
            // Copies i, because the callback must not capture a loop variable that changes.
            var entityIndex = i;
            if (entities[i].prefab == null)
                yield return AssetBundleManager.CoLoadAsset<Asset>(entities[i].path, prefab => CbLoadPrefab(this, entityIndex, prefab), unload: true);
            var isCreated = TryCreate(entities[i]);
            if (isCreated)
                yield return null;
        }
    }

    /// <summary>Creates the objects whose assets are loaded, one a frame.</summary>
    [PublicAPI]
    public IEnumerator InstantiateObjects(StreamObjEntity[] entities)
    {
        foreach (var entity in entities)
        {
            var isCreated = TryCreate(entity);
            if (isCreated)
                yield return null;
        }
    }

    bool TryCreate(StreamObjEntity entity)
    {
        var created = entity.prefab switch
        {
            Template template => template.Instantiate(Object),
            Model model => model.Instantiate(Object),
            _ => null,
        };
        if (created == null)
            return false;
        created.Transform.Position = entity.pos;
        created.Transform.Rotation = entity.qua;
        created.Transform.LocalScale = entity.scale;
        // Unlike templates, models do not define the layers of their objects.
        if (entity.prefab is Model)
            created.SetLayerDeep(Object.Layer);
        CameraCollision.SetUp(created);
        return true;
    }

    static void CbLoadPrefab(StreamingObjectLoader loader, int entityIndex, Asset? prefab)
    {
        if (loader != null)
            loader.SetPrefab(entityIndex, prefab);
    }

    public void SetPrefab(int entityIndex, Asset? prefab)
    {
        if (prefabList is not null && entityIndex < prefabList.Length)
            prefabList[entityIndex].prefab = prefab;
    }

    public void StreamSubLoader()
    {
        foreach (var path in subLoaders ?? [])
            CbStreamSubPrefab(AssetBundleManager.LoadAssetSync<Template>(path));
    }

    public IEnumerator CoStreamSubLoader()
    {
        foreach (var path in subLoaders ?? [])
        {
            yield return null;
            yield return AssetBundleManager.CoLoadAsset<Template>(path, CbStreamSubPrefab, unload: true);
        }
    }

    void CbStreamSubPrefab(Template? template)
    {
        if (this != null)
            Make(template, Object);
    }

    /// <summary>Creates a cell from its template. Null if the template is missing, or has no <see cref="StreamingObjectLoader"/>.</summary>
    public static StreamingObjectLoader? Make(Template? template, SceneObject parent)
    {
        if (template == null)
            return null;
        var cell = template.Instantiate(parent);
        var loader = cell.GetComponent<StreamingObjectLoader>();
        if (loader == null)
            Destroy(cell);
        return loader;
    }

    /// <summary>For tools: counts the cell's objects again.</summary>
    [PublicAPI]
    public int GetObjectCount()
    {
        count = (prefabList?.Length ?? 0) + Transform.ChildCount;
        return count;
    }
}
