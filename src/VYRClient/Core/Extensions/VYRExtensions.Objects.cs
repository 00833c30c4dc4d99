using Engine;

namespace VYRClient;

public static partial class VYRExtensions
{
    /// <summary>An agreed name of <see cref="SceneObject.GetOrAdd{T}"/>.</summary>
    public static T GetOrAddComponent<T>(this SceneObject sceneObject) where T : Component, new() => sceneObject.GetOrAdd<T>();

    /// <summary>A new component in place of the old one.</summary>
    public static T RenewComponent<T>(this SceneObject sceneObject) where T : Component, new()
    {
        sceneObject.DestroyComponent<T>();
        return sceneObject.AddComponent<T>();
    }

    /// <summary>False when there is none.</summary>
    public static bool DestroyComponent<T>(this SceneObject sceneObject) where T : Component
    {
        var component = sceneObject.GetComponent<T>();
        EngineObject.Destroy(component);
        return component != null;
    }

    /// <summary>Every component of the active scene, on inactive objects too.</summary>
    public static T[] GetComponentsInScene<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Scenes.Active.Roots)
            root.AllInChildren(found, true);
        return [.. found];
    }

    /// <summary>The first active one in the scene, or else anywhere.</summary>
    public static T? FindObjectOfTypeInScene<T>(this Scene scene) where T : Component
    {
        var found = scene.IsLoaded ? scene.Find<T>() : null;
        return found != null ? found : Scenes.Find<T>();
    }

    public static T? FindObjectOfTypeInActiveScene<T>() where T : Component => Scenes.Active.FindObjectOfTypeInScene<T>();

    /// <summary>Hangs the object under a path of names like "Panel/Player", making what is missing.</summary>
    public static bool SetPathNameByString(this Transform target, string pathName, Transform? rootParent)
    {
        var names = pathName.Split('/');
        var parent = rootParent;
        foreach (var name in names[..^1])
        {
            var siblings = parent != null ? parent.Children : [.. Scenes.Active.Roots.Select(root => root.Transform)];
            var next = siblings.FirstOrDefault(sibling => sibling.Name == name);
            if (next != null)
                next.Object.SetActive(true);
            else
                next = new SceneObject(name, parent != null ? parent.Object : null).Transform;
            parent = next;
        }
        target.Name = names[^1];
        if (parent != null)
            target.SetParent(parent);
        return true;
    }
}
