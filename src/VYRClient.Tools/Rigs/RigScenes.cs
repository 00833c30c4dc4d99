/*
 * Builds three test scenes from the shared tool parts: Spawn for filling the view with character
 * copies, Walk for a player with an attached camera, and Fly for a cube with a movement
 * controller. Walk and Fly use the same land, made by AddLand.
 */
using System.Numerics;
using Engine;
using VYRClient.TestCode;

namespace VYRClient;

static class RigScenes
{
    const int Warrior = 1, Archer = 3, Goblin = 103, Orc = 105;

    public static void Spawn(Scene scene)
    {
        ToolScene.AddSun(scene);
        ToolScene.AddFloor(scene, 120);
        ToolScene.AddCamera(scene, new Vector3(0, 6, 10), new Vector3(0, 1, -3)).FieldOfView = 65;
        var harness = new SceneObject(nameof(TestCharManager), scene).AddComponent<TestCharManager>();
        // Must be filled before Init, which takes the first entry, here the warrior, as the
        // current model.
        harness.listModelTemplate = [.. new[] { Warrior, Archer, Goblin, Orc }.Select(ToolScene.ModelOf)];
        harness.Init();
    }

    public static void Walk(Scene scene)
    {
        AddLand(scene);
        var walker = new SceneObject(nameof(TestPlayer), scene);
        ToolScene.ModelOf(Warrior).Instantiate(walker);
        var camera = ToolScene.AddCamera(scene, Vector3.Zero, Vector3.UnitZ).Object;
        // As a child of the walker, the camera is carried along with it.
        camera.Transform.SetParent(walker.Transform);
        camera.AddComponent<TestCameraGestureControl>();
        camera.AddComponent<TestPlayerCamera>();
        // Added last, when the model and the camera are already below the walker.
        walker.AddComponent(new TestPlayer { placedLayer = Layers.Mask(Layers.MovableGround), isMakeFPSCounter = true });
    }

    public static void Fly(Scene scene)
    {
        AddLand(scene);
        ToolScene.AddCamera(scene, new Vector3(0, 5, -10), Vector3.Zero);
        var mover = ToolScene.Dress(new SceneObject("Mover", scene), ToolScene.Cube(), new Color(0.9f, 0.6f, 0.2f)).Object;
        mover.Transform.Position = Vector3.UnitY;
        mover.AddComponent<TestMovementController>();
    }

    /// <summary>Adds sun, floor, steps to climb, and a wall that can block the camera's view.</summary>
    static void AddLand(Scene scene)
    {
        ToolScene.AddSun(scene);
        ToolScene.AddFloor(scene, 120);
        // The blocks share one centre. Each is 2.4 narrower and 1 taller than the one before, from
        // 16 wide and 1 high to 4 wide and 6 high, which leaves a ledge of 1.2 on each side.
        for (var step = 0; step < 6; step++)
            ToolScene.AddBlock(scene, new Vector3(5, 0, 16), new Vector3(16 - 2.4f * step, 1 + step, 16 - 2.4f * step), new Color(0.5f + step * 0.04f, 0.5f, 0.36f));
        ToolScene.AddBlock(scene, new Vector3(-8, 2, 8), new Vector3(1, 4, 12), new Color(0.6f, 0.56f, 0.52f));
    }
}
