using Engine;

namespace VYRClient;

/// <summary>Keeps objects when the scene changes, and destroys them when the game restarts without closing the program.</summary>
public static class DontDestroyOnLoadManager
{
    static readonly List<SceneObject> _ddolObjects = [];

    public static void DontDestroyOnLoad(SceneObject sceneObject)
    {
        Scenes.MakePersistent(sceneObject);
        // Removes destroyed objects. Otherwise, the list would keep growing, because each piece of music adds one.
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
