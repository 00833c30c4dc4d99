using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Controls the main camera of a zone. The component is on the parent object of the camera.</summary>
public partial class ZoneCameraMain : SingletonComponent<ZoneCameraMain>, IEachFrame
{
    /// <param name="distance">zoom, from 0 for the nearest to 1 for the farthest</param>
    /// <param name="hOffset">fraction of the character's height at which the camera looks</param>
    public readonly record struct CameraPreset(float distance, float fieldOfView, float hOffset, float xOffset);

    const string CameraPath = "Prefabs/Zone/MainCamera";
    const float distanceMin = 1.8f, distanceMax = 12;
    /// <summary>Zoom by mouse wheel. About 14 notches cover the whole range.</summary>
    const float ZoomPerNotch = 1.5f, GlideRate = 15, MinGlide = 0.01f;

    readonly List<CameraPreset> presetList = [];
    CameraController camController = null!;
    bool canControl = true;
    /// <summary>Part of the zoom that the mouse wheel has requested, but the camera has not applied yet.</summary>
    float zoomLeft;

    public SceneObject? mainCamObj { get; private set; }
    public Camera? mainCam { get; private set; }
    public ZoneCharacterControl? target { get; private set; }
    public int curPreset { get; private set; } = -1;

    /// <summary>Factor for the limits of a drag, which hold for 1/60 second: in a longer frame, a mouse moves further.</summary>
    public static float DragLimitFactor => Math.Max(1, Clock.RealDelta * 60);

    protected override void OnWake() => CreateMainCamera();

    void CreateMainCamera()
    {
        Name = "ZoneCameraMain";
        Object.Layer = Layers.PickingObject;
        EnableCameraGesture(false);

        mainCamObj = UIResources.Load<Template>(CameraPath)!.Instantiate(Object);
        mainCamObj.GetOrAddComponent<PostProcessConfig>();
        mainCam = mainCamObj.GetOrAddComponent<Camera>();
        mainCam.CullingMask = Layers.Mask(Layers.Default, Layers.CharacterMesh, Layers.MovableGround, Layers.Background, Layers.SpawnerObject,
            Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5);
        var distances = new float[Layers.Count];
        for (var layer = Layers.Cull1; layer <= Layers.Cull5; layer++)
            distances[layer] = (layer - Layers.Cull1 + 1) * 100;
        SetLayerCullDistance(distances);
        EffectManager.CameraObj = mainCamObj;

        presetList.Add(new CameraPreset(distance: 0, fieldOfView: 45, hOffset: 0.82f, xOffset: 0));
        presetList.Add(new CameraPreset(distance: 1, fieldOfView: 45, hOffset: 1, xOffset: 0));
        camController = CameraControllerFollowTarget.Create(Object, distanceMin, distanceMax, mainCam);
        // Disables the component until SetTarget runs.
        Enabled = false;
    }

    public void EachFrame()
    {
        if (Input.Wheel != 0 && !UIEvents.IsOverWidget(Input.Pointer))
            zoomLeft += Input.Wheel * ZoomPerNotch;
        if (zoomLeft == 0)
            return;
        var isLastStep = MathF.Abs(zoomLeft) < MinGlide;
        var step = isLastStep ? zoomLeft : zoomLeft * MathF.Min(1, Clock.SmoothDelta * GlideRate);
        AddDistance(step);
        zoomLeft -= step;
    }

    public void EnableCameraGesture(bool b) => Object.GetOrAddComponent<CameraGestureControl>().Enabled = b;
    public void SetLayerCullDistance(float[]? dist) => mainCam!.SetLayerDistances(dist);
    /// <summary>Sets whether the player can turn and zoom the camera.</summary>
    public void ToggleCameraControl(bool enable) => canControl = enable;

    /// <summary>Switches the drawing of the 3D world on or off.</summary>
    public void EnableMainCamera(bool isOn) => mainCam!.Enabled = isOn;

    /// <summary>Makes the camera follow a character. <paramref name="speed"/> and <paramref name="isSmooth"/> have no effect.</summary>
    public void SetTarget(ZoneCharacterControl zcc, float speed, bool isSmooth)
    {
        target = zcc;
        Enabled = true;
        camController.SetFollowTarget(zcc.Transform);
    }

    public void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov) => camController.SetCustomCameraView(pos, rot, fov);
    /// <summary>Has no effect: the end of a flight restores the normal view.</summary>
    [PublicAPI] public void ResetCustomCameraView() { }
    public void SetLookTarget(Transform? t, float time, bool checkViewPort) => camController.SetLookTarget(t, time, checkViewPort);
    public void SetCameraHeightOffset(float h) => camController.SetCameraHeightOffset(h);
    public void SetDefaultView() => camController.SetDefaultView(true);
    [PublicAPI] public void SetPerformanceMode(bool v) => camController.SetPerformanceMode(v);
    public bool IsInViewPost(Vector3 pos) => camController is CameraControllerFollowTarget follower && follower.IsInViewPost(pos);

    public int TogglePreset()
    {
        curPreset = camController.ToggleMode();
        return curPreset;
    }

    public void SetWideCamera(bool w)
    {
        if (camController is CameraControllerFollowTarget follower)
            follower.SetWideCamera(w);
    }

    public void AddRotation(float yawDelta, float pitchDelta)
    {
        if (canControl)
            camController.AddRotation(yawDelta, pitchDelta);
    }

    public void AddDistance(float delta)
    {
        if (canControl)
            camController.AddDistance(delta);
    }

    /// <summary>Returns the values of the camera presets, interpolated for a distance in metres.</summary>
    public void CalcPreset(float distance, out float fov, out float hOffset, out float xOffset)
    {
        var zoom = (distance - distanceMin) / (distanceMax - distanceMin);
        var next = 1;
        while (next < presetList.Count - 1 && zoom > presetList[next].distance)
            next++;
        var near = presetList[next - 1];
        var far = presetList[next];
        // Limits the weight to 1, because the zoom goes beyond the last preset in fights with giants.
        var weight = Math.Clamp((zoom - near.distance) / (far.distance - near.distance), 0, 1);
        fov = float.Lerp(near.fieldOfView, far.fieldOfView, weight);
        hOffset = float.Lerp(near.hOffset, far.hOffset, weight);
        xOffset = float.Lerp(near.xOffset, far.xOffset, weight);
    }

    protected override void Dispose(bool disposing) { }
}
