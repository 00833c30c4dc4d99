using Engine;

namespace VYRClient;

/// <summary>Keeps the camera out of houses, walls and large rocks. Trees and posts fade instead.</summary>
public class CameraCollision : Component
{
    /// <summary>Minimum thickness, in metres, of obstacles that the camera avoids.</summary>
    const float MinThickness = 1.1f;

    const float MinHeight = 2, MinWidth = 1.65f;

    /// <summary>Fraction of the screen's height below which trees use their coarsest mesh.</summary>
    const float FarTreeScreenHeight = 0.15f;

    protected override void OnStart()
    {
        ShadowController.AddShadowController(Object, ShadowController.SceneryType);
        foreach (var model in Transform.Children)
            SetUp(model.Object);
    }

    /// <summary>Makes a tall model stop the camera. Trees and thin models fade instead, and trees lose detail earlier.</summary>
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
        var isAiry = model.Name.Contains("bunting", StringComparison.Ordinal) || model.Name.Contains("web", StringComparison.Ordinal);
        var isThin = MathF.Max(size.X, size.Z) < MinWidth || MathF.Min(size.X, size.Z) < MinThickness;
        var isObstacle = isTall && !isTree && !isAiry && !isThin;
        // Statues fade even if they stop the camera, because they can hide a character close to them.
        var isStatue = model.Name.Contains("statue", StringComparison.Ordinal);
        foreach (var renderer in renderers)
            renderer.HidesNearCamera = isTall && (!isObstacle || isStatue);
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
