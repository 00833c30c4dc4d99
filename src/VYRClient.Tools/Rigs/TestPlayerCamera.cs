using Engine;

namespace VYRClient;

/// <summary>The test player's orbit camera, controlled by <see cref="TestCameraGestureControl"/>.</summary>
public class TestPlayerCamera : CameraControllerFollowTarget_forTest
{
    protected override float TouchDepth => mainCamera.Near + 1;

    /// <summary>Sets the camera's view distance for each layer to the default of the game's zones.</summary>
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
