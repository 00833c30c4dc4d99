using Engine;

namespace VYRClient;

/// <summary>Loads the parts of a large map that lie around the player.</summary>
public partial class StreamingManager : Component
{
    static StreamingManager? streamingMng;

    /// <summary>The current map's, or none.</summary>
    public static StreamingManager? instance => streamingMng != null ? streamingMng : null;
    public static bool IsInstall => streamingMng != null;

    /// <summary>The current map comes in parts.</summary>
    public static bool IsStreamingMap { get; private set; }

    public GameConfig.eGameQuality Quality { get; private set; }

    public static void Install(bool isStreamingMap)
    {
        if (!IsInstall)
            streamingMng = new SceneObject("StreamingManager").AddComponent<StreamingManager>();
        IsStreamingMap = isStreamingMap;
    }

    public void UpdateQuality(GameConfig.eGameQuality quality) => Quality = quality;

    public void ApplyPerformanceMode(bool on) => UpdateQuality(on ? GameConfig.eGameQuality.VeryLow : GameConfig.Device.terrainQuality);

    /// <summary>From the air one sees farther, and less of each thing.</summary>
    public void ApplyFlightQuality(bool isFlight)
    {
        if (!isFlight)
            UpdateQuality(GameConfig.Device.terrainQuality);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(this, streamingMng))
            (streamingMng, IsStreamingMap) = (null, false);
    }

    public static void SetStreamTarget(System.Numerics.Vector3 position) { } // TODO(Zone)
    public static void SetStreamTarget(Transform? target) { } // TODO(Zone)
}
