namespace VYRClient;

/// <summary>Leads from scene to scene.</summary>
public partial class SceneLoader : SingletonComponentDontDestroy<SceneLoader>
{
    eSceneType _sceneType = eSceneType.Login;

    public eSceneType mPrevSceneType { get; private set; } = eSceneType.__MAX__;

    public eSceneType mSceneType
    {
        get => _sceneType;
        set
        {
            mPrevSceneType = _sceneType;
            _sceneType = value;
            GameLog.SetPrint(value == eSceneType.Zone);
        }
    }

    /// <summary>Milliseconds that the last ping took.</summary>
    public long ping { get; private set; }
    public string strPing { get; private set; } = "";

    /// <summary>Every loading step of the current zone has run.</summary>
    public bool zoneLoadingDone { get; set; }

    /// <summary>Keeps when a ping left and when its answer came, and returns the time between.</summary>
    public long SetPingTicks(long sendTime, long recvTime)
    {
        ping = Math.Max(0, recvTime - sendTime);
        strPing = ping + "ms";
        return ping;
    }
}
