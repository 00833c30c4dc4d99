using System.Numerics;
using Engine;

namespace VYRClient;

// The parent objects of pooled instances.
public partial class ResourceManager
{
    const string PoolRootName = "ResourcePool";

    SceneObject? poolRoot;

    [PublicAPI] public bool IsPooling() => poolRoot != null;
    public SceneObject? GetPoolRoot() => poolRoot;
    public Transform? GetPoolRootTR() => poolRoot != null ? poolRoot.Transform : null;

    /// <summary>Attaches an object to the resource manager. Without a manager, detaches it from its parent.</summary>
    public static void SetChild(SceneObject? sceneObject) => SetParent(sceneObject, IsInstall ? Instance.Transform : null);

    /// <summary>Attaches an object to the parent of all idle instances.</summary>
    public static void SetPoolChild(SceneObject? sceneObject) => SetParent(sceneObject, IsInstall ? Instance.GetPoolRootTR() : null);

    /// <summary>Destroys an object at the end of the frame.</summary>
    public static void SafeDelete(SceneObject? sceneObject)
    {
        if (sceneObject == null)
            return;
        // Removes the object from its parent immediately, because Destroy waits until the end of the frame.
        if (IsInstall)
            SetChild(sceneObject);
        Destroy(sceneObject);
    }

    public static void SafeDelete(Component? component)
    {
        if (component != null)
            SafeDelete(component.Object);
    }

    public void CreatePoolRoot()
    {
        DeletePoolRoot();
        poolRoot = new SceneObject(PoolRootName, Object);
    }

    public void DeletePoolRoot()
    {
        Destroy(poolRoot);
        poolRoot = null;
    }

    [PublicAPI] public static void CreatePool() => Instance.CreatePoolRoot();
    [PublicAPI] public static void AwakePool() => Instance.CreatePoolRoot();
    [PublicAPI] public static void DeletePool() => Instance.DeletePoolRoot();

    /// <summary>Creates an inactive object with a component.</summary>
    [PublicAPI]
    public static T CreateComponentObject<T>(string name, Transform? parent = null) where T : Component, new()
    {
        var component = new SceneObject(name).AddComponent<T>();
        component.Transform.SetParent(parent, keepWorld: false);
        component.Object.SetActive(false);
        return component;
    }

    static void SetParent(SceneObject? sceneObject, Transform? parent)
    {
        if (sceneObject == null)
            return;
        sceneObject.Transform.SetParent(parent, keepWorld: false);
        sceneObject.Transform.LocalPosition = Vector3.Zero;
    }
}
