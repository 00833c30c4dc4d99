using Engine;

namespace VYRClient;

public static partial class VYRExtensions
{
    public static T GetOrAddComponent<T>(this SceneObject sceneObject) where T : Component, new() => sceneObject.GetOrAdd<T>();

    /// <summary>Replaces the component by a new one.</summary>
    [PublicAPI]
    public static T RenewComponent<T>(this SceneObject sceneObject) where T : Component, new()
    {
        sceneObject.DestroyComponent<T>();
        return sceneObject.AddComponent<T>();
    }

    /// <summary>Destroys the component. False if there is none.</summary>
    [PublicAPI]
    public static bool DestroyComponent<T>(this SceneObject sceneObject) where T : Component
    {
        var component = sceneObject.GetComponent<T>();
        EngineObject.Destroy(component);
        return component != null;
    }

    /// <summary>Returns all components of a type in the active scene, also those on inactive objects.</summary>
    public static T[] GetComponentsInScene<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Scenes.Active.Roots)
            root.AllInChildren(found, inactiveToo: true);
        return [.. found];
    }

    /// <summary>Finds an active component in this scene, or else in any scene.</summary>
    public static T? FindObjectOfTypeInScene<T>(this Scene scene) where T : Component
    {
        var found = scene.IsLoaded ? scene.Find<T>() : null;
        return found != null ? found : Scenes.Find<T>();
    }

    public static T? FindObjectOfTypeInActiveScene<T>() where T : Component => Scenes.Active.FindObjectOfTypeInScene<T>();

    /// <summary>Moves the object to a path such as "Panel/Player". Creates missing parents, and activates existing ones.</summary>
    /// <returns>always true</returns>
    [PublicAPI]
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
