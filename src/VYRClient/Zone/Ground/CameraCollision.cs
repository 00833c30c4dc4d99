using Engine;

namespace VYRClient;

/// <summary>
/// Keeps the camera out of the houses, walls and rocks below it. Trees, posts, thin boards and what is low stay open, and what is tall of them gives way:
/// a camera that dodged each of them would never be still.
/// </summary>
public class CameraCollision : Component
{
    /// <summary>What is thinner is a totem, a banner or a palisade: a fight beside one would be fought unseen.</summary>
    const float MinThickness = 1.1f;

    const float MinHeight = 2, MinWidth = 1.65f;

    /// <summary>Trees come by the dozen and have no edge that must stay straight: below this share of the screen's height the coarsest level is enough.</summary>
    const float FarTreeScreenHeight = 0.15f;

    protected override void OnStart()
    {
        ShadowController.AddShadowController(Object, ShadowController.SceneryType);
        foreach (var model in Transform.Children)
            SetUp(model.Object);
    }

    /// <summary>Makes a model an obstacle, or one that gives way.</summary>
    public static void SetUp(SceneObject model)
    {
        // The camera may stand right behind one, which then fills the picture.
        if (model.Name.Contains("statue", StringComparison.Ordinal))
        {
            foreach (var renderer in model.AllInChildren<MeshRenderer>())
                renderer.HidesNearCamera = true;
        }
        // The coarsest level of detail is enough.
        var shape = model.AllInChildren<MeshRenderer>().MinBy(renderer => renderer.Mesh!.Vertices.Length);
        if (shape == null)
            return;
        var size = shape.Mesh!.Bounds.Size * model.Transform.WorldScale;
        var isTree = model.Name.Contains("tree", StringComparison.Ordinal);
        var isTall = isTree || size.Y >= MinHeight;
        var isAiry = model.Name.Contains("bunting", StringComparison.Ordinal) || model.Name.Contains("web", StringComparison.Ordinal);
        var isThin = MathF.Max(size.X, size.Z) < MinWidth || MathF.Min(size.X, size.Z) < MinThickness;
        if (!isTall || isTree || isAiry || isThin)
        {
            foreach (var renderer in model.AllInChildren<MeshRenderer>())
                renderer.HidesNearCamera = isTall;
            if (isTree && model.GetComponent<LodGroup>() is { Levels: [var near, var middle, var far] } group)
                group.Levels = [near, middle with { ScreenHeight = FarTreeScreenHeight }, far];
            return;
        }
        // The layers of streamed scenery count as ground: on them one would walk on the roofs.
        var place = shape.Object.Layer == Layers.Background ? shape.Object : new SceneObject(shape.Name, shape.Object) { Layer = Layers.Background };
        place.AddComponent<MeshCollider>().mesh = shape.Mesh;
    }
}
