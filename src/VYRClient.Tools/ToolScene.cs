using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Adds the UI to a tool's scene. Its static methods add camera, light and simple objects.</summary>
public sealed class ToolScene : Component
{
    public static Camera AddCamera(Scene scene, Vector3 from, Vector3 at)
    {
        var camera = new SceneObject("Camera", scene) { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.Transform.Position = from;
        camera.Transform.LookAt(at);
        return camera;
    }

    /// <summary>Adds clear daylight without fog.</summary>
    public static Light AddSun(Scene scene)
    {
        var sun = new SceneObject("Sun", scene).AddComponent<Light>();
        sun.Transform.Forward = new Vector3(0.45f, -0.75f, 0.6f);
        sun.Color = new Color(1, 0.92f, 0.82f);
        sun.Object.AddComponent(new Atmosphere { FogDensity = 0 });
        return sun;
    }

    /// <summary>Adds ground whose top lies at height 0.</summary>
    public static SceneObject AddFloor(Scene scene, float size = 60) =>
        AddBlock(scene, new Vector3(0, -0.5f, 0), new Vector3(size, 1, size), new Color(0.36f, 0.43f, 0.33f));

    /// <summary>Adds a box on the layer of walkable ground.</summary>
    public static SceneObject AddBlock(Scene scene, Vector3 centre, Vector3 size, Color color)
    {
        var block = Dress(new SceneObject("Block", scene) { Layer = Layers.MovableGround }, Cube(), color).Object;
        block.Transform.SetLocal(centre, Quaternion.Identity, size);
        block.AddComponent<BoxCollider>().size = Vector3.One;
        return block;
    }

    public static MeshRenderer Dress(SceneObject target, Mesh? mesh, Color color)
    {
        var renderer = target.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = new Material(target.Name) { Color = color };
        return renderer;
    }

    /// <summary>Creates a cube one metre wide, centred on its origin.</summary>
    public static Mesh Cube()
    {
        List<Vector3> corners = [];
        foreach (var normal in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
        {
            // u and v are half as long as the face's edges.
            var u = new Vector3(normal.Y, normal.Z, normal.X) / 2;
            var middle = normal / 2;
            var v = Vector3.Cross(normal, u);
            corners.AddRange(middle - u - v, middle + u - v, middle + u + v, middle - u - v, middle + u + v, middle - u + v);
        }
        return MarkerLook.MeshOf(corners);
    }

    public static Template ModelOf(int modelId) => UIResources.Load<Template>(DataManager.Instance.GetModelData(modelId)!.ModelingFileName!)!;

    protected override void OnWake()
    {
        var root = UIResources.Load<Template>(SceneLoader.ZoneUIRootPath)!.Instantiate(Object);
        UIManager.Instance.InitUI(root.GetComponent<UIRoot>());
    }
}
