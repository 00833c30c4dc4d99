using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

// Queues of cells to load and unload on each layer, and the coroutine that processes them.
public partial class StreamingManager
{
    const int UnitPoolSize = 10;

    /// <summary>Seconds per frame in which cells may load while <see cref="fastStreaming"/> is on.</summary>
    const double MaxSecondsPerFrame = 0.01;

    enum eStreamState { Loading, Done, Unloading, __MAX__ }

    /// <summary>A loaded or loading cell of one layer.</summary>
    sealed class StreamUnit
    {
        public int index;
        public eStreamState state = eStreamState.__MAX__;
        public StreamingObjectLoader? loader;

        /// <summary>Value of the manager's <c>timeStamp</c> when the cell was last within the view distance of its layer.</summary>
        public int timeStamp;

        public void Init()
        {
            if (loader != null)
                Destroy(loader.Object);
            index = 0;
            // __MAX__ marks a StreamUnit that is in the pool.
            state = eStreamState.__MAX__;
            loader = null;
            timeStamp = 0;
        }
    }

    readonly Dictionary<int, StreamUnit>[] streamingLoaderLists = [[], [], [], [], []];

    /// <summary>Waiting cells of each layer: first the cells to unload, then the cells to load.</summary>
    readonly List<int>[] reserveIndexList = [[], [], [], [], []];

    StreamingGrid<string> streamingGrid = null!;
    SceneObject streamingObjectRoot = null!;
    string? _heldBundle;
    bool isStreaming, isLoading, fastStreaming;
    int currentIndex, timeStamp;

    void CreateLoaders(StreamingInfo map)
    {
        streamingObjectRoot = new SceneObject("StreamingObjects", Object.Scene);
        streamingGrid = new StreamingGrid<string>(map.streamingLOD5Names, map.size, map.countX, map.streamingBounds[0].Min);
        ResourceManager.CreateTypePool<StreamUnit>(UnitPoolSize, static () => new StreamUnit(), onPush: static unit => unit.Init());
    }

    void RefillQueues(StreamingInfo map)
    {
        updateViewLimit = false;
        currentIndex = streamingGrid.GetGridIndex(bound.Center);
        // Counts calls instead of frames, because this method may run twice in one frame.
        timeStamp++;
        var streamingCount = 0;
        for (var layer = 0; layer < LayerCount; layer++)
        {
            reserveIndexList[layer].Clear();
            if (visibleLOD[layer])
            {
                var distance = MathF.Min(MathF.Min(map.cullDistances[layer], viewLimit[layer]), RenderSettings.FogEnd);
                // Extends the distance by 0 m (Cull1) to 4 m (Cull5).
                var reach = distance + layer;
                QueueMissing(layer, reach);
            }
            foreach (var (index, unit) in streamingLoaderLists[layer])
            {
                // QueueMissing has set the current time stamp on all loaded cells in reach.
                var isOutOfReach = unit.timeStamp != timeStamp;
                if (isOutOfReach)
                    reserveIndexList[layer].Insert(0, index);
            }
            streamingCount += reserveIndexList[layer].Count;
        }
        isStreaming = streamingCount > 0;
    }

    void QueueMissing(int layer, float reach)
    {
        var queue = reserveIndexList[layer];
        foreach (var index in streamingGrid.Around(bound.Center, new Vector3(reach)))
        {
            if (streamingLoaderLists[layer].TryGetValue(index, out var unit))
            {
                unit.timeStamp = timeStamp;
            }
            else if (index == currentIndex)
            {
                queue.Insert(0, index);
                // Loads faster if medium-sized scenery (Cull3) is missing at the streaming target.
                fastStreaming |= layer == (int)eStreamLOD.Cull3;
            }
            else
            {
                queue.Add(index);
            }
        }
    }

    /// <summary>Unloads and loads the queued cells over several frames. Layers that are visible from afar come first.</summary>
    IEnumerator LoadCells(StreamingInfo map)
    {
        // Opens the asset bundle for LoadAtOnce. Without a manifest, all assets are loose files.
        if (AssetBundleManager.AssetBundleManifestObject is not null)
        {
            _heldBundle = map.streamAssetBundleName;
            yield return AssetBundleManager.LoadPreAssetBundle([_heldBundle], callBack: null);
        }
        double began = 0;
        var hadQueuedCells = false;
        while (true)
        {
            // Waits a frame after the last cell, so that fastStreaming stays on until its objects are created.
            var isDone = !hadQueuedCells || Array.TrueForAll(reserveIndexList, static queue => queue.Count == 0);
            // Without fastStreaming, each pass over the layers has a frame of its own.
            var hasTimeForNextPass = fastStreaming && Clock.RealTime - began <= MaxSecondsPerFrame;
            if (isDone || !hasTimeForNextPass)
            {
                yield return null;
                began = Clock.RealTime;
            }
            hadQueuedCells = false;
            for (var layer = LayerCount - 1; layer >= 0; layer--)
            {
                if (reserveIndexList[layer] is not [var index, ..])
                    continue;
                hadQueuedCells = true;
                reserveIndexList[layer].RemoveAt(0);
                // Unloads the cell if it is loaded, because loaded cells are queued only for that.
                var wasLoaded = TryUnload(layer, index);
                if (wasLoaded)
                    continue;
                var unit = AddUnit(layer, index);
                var path = map.GetLODNames(layer).ElementAtOrDefault(index);
                if (string.IsNullOrEmpty(path))
                    unit.state = eStreamState.Done;
                else if (fastStreaming)
                    LoadAtOnce(unit, path);
                else
                    yield return Load(unit, path);
                if (!fastStreaming && index != currentIndex)
                    break;
            }
            SetLoading(hadQueuedCells);
        }
    }

    bool TryUnload(int layer, int index)
    {
        if (!streamingLoaderLists[layer].Remove(index, out var unit))
            return false;
        unit.state = eStreamState.Unloading;
        ResourceManager.PushType(unit);
        return true;
    }

    StreamUnit AddUnit(int layer, int index)
    {
        var unit = ResourceManager.PopType<StreamUnit>();
        unit.index = index;
        unit.state = eStreamState.Loading;
        unit.timeStamp = timeStamp;
        streamingLoaderLists[layer].Add(index, unit);
        return unit;
    }

    void LoadAtOnce(StreamUnit unit, string path)
    {
        Attach(unit, AssetBundleManager.LoadAssetSync<Template>(path));
        if (unit.loader != null)
            unit.loader.StreamSubLoader();
    }

    IEnumerator Load(StreamUnit unit, string path)
    {
        Template? cell = null;
        yield return AssetBundleManager.CoLoadAsset<Template>(path, loaded => cell = loaded, unload: true);
        Attach(unit, cell);
        // Runs the cell's further loaders. Despite its name, IsSubLoading only shows whether there are any.
        if (unit.loader != null && unit.loader.IsSubLoading)
            yield return unit.loader.CoStreamSubLoader();
    }

    void Attach(StreamUnit unit, Template? cell)
    {
        unit.loader = StreamingObjectLoader.Make(cell, streamingObjectRoot);
        if (unit.loader != null)
            unit.state = eStreamState.Done;
        else
            Log.Error($"The cell {unit.index} of {streamScene!.Name} can't be loaded");
    }

    void SetLoading(bool loading)
    {
        if (loading == isLoading)
            return;
        isLoading = loading;
        EventManager.StreammingOnOffEvent(isLoading, fastStreaming);
        if (!isLoading)
            fastStreaming = false;
    }

    void OnSceneUnloaded(Scene scene)
    {
        if (scene != streamScene)
            return;
        foreach (var unit in streamingLoaderLists.SelectMany(static layer => layer.Values))
        {
            if (unit.loader != null)
                unit.loader.StopAllCoroutines();
        }
    }

    void ReleaseBundle()
    {
        if (_heldBundle is not null)
            AssetBundleManager.UnloadAssetBundle(_heldBundle, unloadAllLoadedObjects: false);
    }
}
