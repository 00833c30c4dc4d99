using Engine;

namespace VYRClient;

/// <summary>Keeps the camera out of houses, walls and large rocks. Trees, posts, pillars and tents fade instead.</summary>
public class CameraCollision : Component
{
    /// <summary>Minimum thickness, in metres, of obstacles that the camera avoids.</summary>
    const float MinThickness = 1.1f;

    const float MinHeight = 2, MinWidth = 1.65f;

    /// <summary>Parts of the names of models that fade instead of stopping the camera. Characters fight, talk or pass so close to them that the camera would have no room.</summary>
    static readonly string[] FadingModels =
        ["tree", "bunting", "web", "pillar", "statue", "menhir", "tent", "ribs", "wind_pole", "stall", "ruin", "keeper", "gate"];

    /// <summary>Fraction of the screen's height below which trees use their coarsest mesh.</summary>
    const float FarTreeScreenHeight = 0.15f;

    protected override void OnStart()
    {
        ShadowController.AddShadowController(Object, ShadowController.SceneryType);
        foreach (var model in Transform.Children)
            SetUp(model.Object);
    }

    /// <summary>Makes a tall model stop the camera. Thin models and <see cref="FadingModels"/> fade instead, and trees lose detail earlier.</summary>
    public static void SetUp(SceneObject model)
    {
        var renderers = model.AllInChildren<MeshRenderer>();
        // Selects the coarsest level of detail, which is enough for the collider.
        var shape = renderers.MinBy(renderer => renderer.Mesh!.Vertices.Length);
        if (shape == null)
            return;
        var size = shape.Mesh!.Bounds.Size * model.Transform.WorldScale;
        var isTree = model.Name.Contains("tree", StringComparison.Ordinal);
        var isTall = isTree || size.Y >= MinHeight;
        var isFading = FadingModels.Any(part => model.Name.Contains(part, StringComparison.Ordinal));
        var isThin = MathF.Max(size.X, size.Z) < MinWidth || MathF.Min(size.X, size.Z) < MinThickness;
        var isObstacle = isTall && !isFading && !isThin;
        foreach (var renderer in renderers)
            renderer.HidesNearCamera = isTall && !isObstacle;
        // Shows the coarsest mesh of trees at shorter distances, because dozens of trees are in view.
        if (isTree && model.GetComponent<LodGroup>() is { Levels: [var near, var middle, var far] } group)
            group.Levels = [near, middle with { ScreenHeight = FarTreeScreenHeight }, far];
        if (!isObstacle)
            return;
        // Puts the collider on the Background layer, because a ground layer would let characters walk on roofs.
        var holder = shape.Object.Layer == Layers.Background ? shape.Object : new SceneObject(shape.Name, shape.Object) { Layer = Layers.Background };
        holder.AddComponent<MeshCollider>().mesh = shape.Mesh;
    }
}
