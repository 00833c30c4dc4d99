namespace Engine;

/// <summary>Destroys objects, at once or at the end of the frame.</summary>
static class DestroyQueue
{
    static readonly List<EngineObject> Requested = [];

    public static void Request(EngineObject value) => Requested.Add(value);

    public static void RunRequested()
    {
        // OnDestroyed may request more, which are destroyed in this frame too.
        for (var i = 0; i < Requested.Count; i++)
        {
            if (!Requested[i].IsDestroyed)
                DestroyNow(Requested[i]);
        }
        Requested.Clear();
    }

    public static void DestroyNow(EngineObject value)
    {
        // A transform cannot be removed from its object.
        if (value is Transform transform)
            value = transform.Object;
        switch (value)
        {
            case SceneObject sceneObject: sceneObject.TearDown(); break;
            case Component component: component.Object.Remove(component); break;
            case Asset asset: asset.Unload(); break;
        }
        value.IsDestroyed = true;
    }
}
