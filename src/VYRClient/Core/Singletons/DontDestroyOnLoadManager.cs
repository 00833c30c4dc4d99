using Engine;

namespace VYRClient;

/// <summary>Remembers the objects that outlive their scenes, so that a restart in place can take them down together.</summary>
public static class DontDestroyOnLoadManager
{
    static readonly List<SceneObject> _ddolObjects = [];

    public static void DontDestroyOnLoad(SceneObject sceneObject)
    {
        Scenes.MakePersistent(sceneObject);
        // Each piece of music is kept and then destroyed.
        _ddolObjects.RemoveAll(static kept => kept == null);
        _ddolObjects.Add(sceneObject);
    }

    public static void DestroyAll()
    {
        foreach (var sceneObject in _ddolObjects)
            EngineObject.Destroy(sceneObject);
        _ddolObjects.Clear();
    }
}
