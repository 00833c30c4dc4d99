using Engine;

namespace VYRClient;

/// <summary>The orbit camera of the test player, which gestures turn and zoom.</summary>
public class TestPlayerCamera : CameraControllerFollowTarget_forTest
{
    protected override float TouchDepth => mainCamera.Near + 1;

    /// <summary>Scenery is seen as far as in a zone that says nothing of it.</summary>
    public void SetMainCamera() => mainCamera.SetLayerDistances(new TerrainOptionSettings().LayerDistances());

    protected override void OnStart()
    {
        Object.Layer = Layers.PickingObject;
        if (GetComponent<TestCameraGestureControl>() is { } gestures)
            gestures.cameraControl = this;
        base.OnStart();
        SetMainCamera();
    }
}
