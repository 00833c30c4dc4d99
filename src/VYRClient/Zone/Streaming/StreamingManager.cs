using System.Numerics;
using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

/// <summary>Keeps the scenery of a large map loaded around a target, such as the player.</summary>
public partial class StreamingManager : Component, IEachFrame
{
    const int LayerCount = (int)eStreamLOD.__MAX__;
    const float sqrUpdateMinDist = 64, RetrySeconds = 1, HighQualityFactor = 1.05f;

    static StreamingManager? streamingMng;

    readonly float[] viewLimit = new float[LayerCount];
    readonly bool[] visibleLOD = new bool[LayerCount];

    /// <summary>Edge length of <see cref="bound"/>, in metres.</summary>
    public int viewLength = 200;

    int prevViewLength = -1;
    bool updateViewLimit;
    Transform? streamTarget;
    Vector3 prevPos;
    float streamingTick;
    Bounds bound;
    Scene? streamScene;
    StreamingInfo? info;

    /// <summary>The manager of the current map, or null.</summary>
    public static StreamingManager? instance => streamingMng != null ? streamingMng : null;
    public static bool IsInstall => streamingMng != null;

    /// <summary>Whether the current map is divided into streaming cells.</summary>
    public static bool IsStreamingMap => Install().info != null;

    /// <summary>Whether cells were waiting to be loaded or unloaded at the last check.</summary>
    public static bool IsStreaming => Install().isStreaming;
    public static bool IsLoading => Install().isLoading;

    /// <summary>Whether cells load faster, at the cost of the frame rate.</summary>
    public static bool IsFastStreaming => Install().fastStreaming;

    public static StreamingManager Install()
    {
        if (streamingMng == null)
            streamingMng = GetRootComponent<StreamingManager>(Scenes.Active.Roots);
        if (streamingMng == null)
            streamingMng = new SceneObject(nameof(StreamingManager)).AddComponent<StreamingManager>();
        return streamingMng;
    }

    [PublicAPI]
    public static void Uninstall()
    {
        if (streamingMng != null)
            Destroy(streamingMng.Object);
        streamingMng = null;
    }

    public static void SetStreamTarget(Vector3 position)
    {
        Install().Transform.Position = position;
        SetStreamTarget(target: null);
    }

    /// <param name="target">transform around which scenery is loaded; null for the manager's own</param>
    public static void SetStreamTarget(Transform? target)
    {
        var manager = Install();
        manager.streamTarget = target != null ? target : manager.Transform;
        manager.EachFrame();
    }

    public static T? GetRootComponent<T>(IEnumerable<SceneObject> roots) where T : Component =>
        roots.Where(static root => root != null).Select(static root => root.GetComponent<T>()).FirstOrDefault(static found => found != null);

    /// <summary>For tools: returns all objects on a layer, searched in <paramref name="root"/> and its children.</summary>
    [PublicAPI]
    public static List<SceneObject> GetObjectsInLayer(SceneObject root, int layer) =>
        [.. root.AllInChildren<Transform>(inactiveToo: true).Select(static place => place.Object).Where(found => found.Layer == layer)];

    protected override void OnWake()
    {
        streamTarget = Transform;
        streamScene = Object.Scene;
        // Skips StreamingSplit, which is a StreamingInfo too, but only for tools.
        info = GetRootComponent<StreamingInfo>(streamScene.Roots.Where(static root => root.GetComponent<StreamingSplit>() == null));
        if (info != null)
            CreateLoaders(info);
        ResetViewLimit();
        Scenes.Unloaded += OnSceneUnloaded;
    }

    protected override void OnStart()
    {
        if (info == null)
            return;
        StartCoroutine(LoadCells(info));
        UpdateQuality();
    }

    protected override void OnDestroyed()
    {
        Scenes.Unloaded -= OnSceneUnloaded;
        ReleaseBundle();
    }

    public void EachFrame()
    {
        if (info == null || streamTarget == null)
            return;
        var position = streamTarget.Position;
        var hasViewChanged = viewLength != prevViewLength || updateViewLimit;
        var hasMoved = Vector3.DistanceSquared(position, prevPos) > sqrUpdateMinDist;
        var isRetryDue = isStreaming && Clock.Time - streamingTick > RetrySeconds;
        if (!hasViewChanged && !hasMoved && !isRetryDue)
            return;
        prevPos = position;
        prevViewLength = viewLength;
        streamingTick = Clock.Time;
        bound = new Bounds(position, Extents: new Vector3(viewLength / 2f));
        RefillQueues(info);
    }

    /// <summary>Makes the next <see cref="EachFrame"/> check which cells to load or unload.</summary>
    [PublicAPI]
    public void ResetPosition()
    {
        if (streamTarget != null)
            // Pretends that the target has moved far enough for an update.
            prevPos = streamTarget.Position - new Vector3(sqrUpdateMinDist);
    }

    public void UpdateQuality() => UpdateQuality(Device.terrainQuality);

    public void UpdateQuality(eGameQuality quality)
    {
        // View distances from Cull1 (small objects) to Cull5 (objects visible from afar).
        if (info == null || info.cullDistances is not [var d1, var d2, var d3, var d4, var d5, ..])
            return;
        Array.Fill(visibleLOD, true);
        // Uses the full distances. Lower qualities shorten those of Cull2 to Cull5.
        if (info.QualityDistanceLock || quality == eGameQuality.VeryHigh)
        {
            SetViewLimit(d1, d2, d3, d4, d5);
        }
        else if (quality == eGameQuality.High)
        {
            SetViewLimit(d1, d1, d1, HighQualityFactor * d3, HighQualityFactor * d4);
        }
        else
        {
            SetViewLimit(d1, d1, d1, d1, quality == eGameQuality.Normal ? d4 : d1);
            visibleLOD[(int)eStreamLOD.Cull1] = quality == eGameQuality.Normal;
        }
        RefillQueues(info);
    }

    public void ApplyPerformanceMode(bool on) => UpdateQuality(on ? eGameQuality.VeryLow : Device.terrainQuality);

    /// <summary>During a flight, shows scenery up to its full distances, but no small objects.</summary>
    public void ApplyFlightQuality(bool isFlight)
    {
        if (!isFlight)
        {
            UpdateQuality();
        }
        else if (info != null)
        {
            ResetViewLimit();
            visibleLOD[(int)eStreamLOD.Cull1] = false;
            RefillQueues(info);
        }
    }

    public void ResetViewLimit()
    {
        if (info != null && info.cullDistances.Length >= LayerCount)
            SetViewLimit(info.cullDistances.AsSpan(0, LayerCount));
    }

    /// <param name="limits">view distance of each layer in metres</param>
    public void SetViewLimit(params ReadOnlySpan<float> limits)
    {
        limits.CopyTo(viewLimit);
        updateViewLimit = true;
    }
}
