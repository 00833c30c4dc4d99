using Engine;

namespace VYRClient;

/// <summary>The one way by which the interface reaches templates, pictures and models.</summary>
public static class UIResources
{
    static Transform? _poolRoot;
    static uint _lastKey;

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

    /// <summary>Finds the file of a model in the tables, or an empty text.</summary>
    public static Func<int, string> ModelFile { get; set; } = static _ => "";

    public static T? Load<T>(string path) where T : Asset => Engine.Assets.Load<T>(path);

    /// <summary>Asks for an instance. The caller has the key before any answer comes, even one that comes within the call.</summary>
    public static void RequestObject(string path, out uint key, Action<uint, SceneObject?> answer)
    {
        key = ++_lastKey;
        var template = Load<Template>(path);
        var model = template == null ? Load<Model>(path) : null;
        answer(key, template != null ? template.Instantiate() : model != null ? model.Instantiate() : null);
    }

    public static void GiveBack(SceneObject instance)
    {
        instance.Transform.SetParent(null);
        EngineObject.Destroy(instance);
    }
}
