using Engine;

namespace VYRClient;

/// <summary>The one way by which the interface reaches templates, pictures and models.</summary>
public static class UIResources
{
    static Transform? _poolRoot;

    /// <summary>Holds what waits for its next use in the 3D world.</summary>
    public static Transform PoolRoot
    {
        get
        {
            if (_poolRoot != null)
                return _poolRoot;
            _poolRoot = new SceneObject("PoolRoot", active: false).Transform;
            DontDestroyOnLoadManager.DontDestroyOnLoad(_poolRoot.Object);
            return _poolRoot;
        }
    }

    public static T? Load<T>(string path) where T : Asset => Engine.Assets.Load<T>(path);
}
