using System.Numerics;
using Dowlit;
using Engine;

namespace VYRClient;

static class EffectViewerScene
{
    const int Goblin = 103;

    /// <summary>Metres between floor and models. At 0, skill areas would flicker (z-fighting).</summary>
    const float Lift = 0.02f;

    public static void Build(Scene scene)
    {
        // Places the log viewer's box to the right of the buttons.
        DowlitMain.instance.viewer.PlaceBox(420, 10);
        ToolScene.AddSun(scene);
        ToolScene.AddFloor(scene);
        // Aims below the models, because the console covers the lower right.
        var camera = ToolScene.AddCamera(scene, new Vector3(8.5f, 3.2f, 3), new Vector3(0, -0.4f, 2.2f));
        var flight = new EffectViewerCamera { speed = 8 };
        foreach (var control in (EffectViewerCamera.MouseScrollConfiguration[])
            [flight.yaw, flight.pitch, flight.verticalTranslation, flight.horizontalTranslation, flight.depthTranslation])
        {
            control.activate = true;
            control.sensitivity /= 5; // the default suits larger scenes
        }
        flight.scroll.activate = true;
        camera.Object.AddComponent(flight);
        camera.Object.AddComponent<EffectQualityTest>();

        var viewer = new EffectViewerManager
        {
            pivot = AddPivot("Pivot", 0),
            effectPivot = AddPivot("EffectPivot", 0),
            target1 = AddPivot("NearTarget", 2),
            target2 = AddPivot("FarTarget", 7),
            mainCamera = camera,
            audioSource = camera.Object.AddComponent<AudioSource>(),
            _uiEffectTarget = new SceneObject("UIEffectTarget", scene) { Layer = Layers.UI }.AddComponent<Widget>(),
            // The strip below the console, for the quality buttons. Only its height is used.
            _guiRectOfDataLoad = new Rect(0, 0, 0, 140),
            targetModelId = Goblin,
        };
        viewer.SetOnModelChange(_ =>
        {
            viewer.Model!.Object.AddComponent<DebugDrawBones>();
            DebugShapes.Selected = viewer.Model.Object;
        });
        new SceneObject(nameof(EffectViewerManager), scene).AddComponent(viewer);

        SceneObject AddPivot(string name, float z)
        {
            var added = new SceneObject(name, scene);
            added.Transform.Position = new Vector3(0, Lift, z);
            return added;
        }
    }
}
