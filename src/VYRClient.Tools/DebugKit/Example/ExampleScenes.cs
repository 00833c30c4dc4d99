/*
 * Fills a scene that the caller passes with the same sun and camera and then either the log
 * example or the game, and loads templates for the other example classes.
 */
using System.Numerics;
using Engine;
using M;
using VYRClient;

namespace Dowlit;

static class ExampleScenes
{
    public const string GameName = "MLogExample_game";

    public static void Logs(Scene scene)
    {
        AddCameraAndSun(scene);
        new SceneObject(nameof(LogExample), scene).AddComponent<LogExample>().Object.AddComponent<MTouchPointer>();
    }

    public static void Game(Scene scene)
    {
        AddCameraAndSun(scene);
        Load("Dowlit/Shooter").Instantiate(new SceneObject(GameName, scene));
    }

    /// <summary>
    /// A missing template throws here, so callers can instantiate the result without a null check.
    /// </summary>
    public static Template Load(string path) =>
        Engine.Assets.Load<Template>(path) is { } template ? template : throw new InvalidOperationException($"There is no template {path}");

    static void AddCameraAndSun(Scene scene)
    {
        ToolScene.AddSun(scene);
        var camera = ToolScene.AddCamera(scene, new Vector3(0, 0, -50), Vector3.Zero);
        // With an orthographic camera, the distance of 50 doesn't affect how large things appear.
        camera.IsOrthographic = true;
        camera.OrthographicSize = 100;
        camera.Clear = CameraClear.Color;
        camera.Background = new Color(0.1f, 0.12f, 0.14f);
    }
}
