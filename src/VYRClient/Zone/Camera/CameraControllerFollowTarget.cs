using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes the camera follow a character. This file handles requests; <see cref="LateFrame"/> moves the camera.</summary>
public partial class CameraControllerFollowTarget : Component, CameraController
{
    const int QuarterView = 1;
    const float defaultOffsetHeight = 2, angleQuaterview = 35, WideDistance = 30;
    const float FreeFov = 50, QuarterFov = 45, BlendSeconds = 1;

    Camera mainCamera = null!;
    /// <summary>The near plane that the camera was created with.</summary>
    float nearPlane;
    Transform? followTarget;
    bool isDefaultView;
    float offsetHeight = defaultOffsetHeight, offsetHeightAjusted = 1, offsetXpos;
    float distanceMin, distanceMax, optionalMax;
    /// <summary>Input that the camera has not applied yet.</summary>
    float dtYaw, dtPitch, dtDist;
    /// <summary>Whether the camera's distance must be calculated again, even without new zoom input.</summary>
    bool _isDistanceStale;
    int viewModeCount, viewMode;
    Quaternion rotBackup = Quaternion.Identity, rotBlend = Quaternion.Identity;
    float timeElapsedBlend = BlendSeconds, fovBlend = FreeFov;

    /// <summary>Distance between camera and character in metres, if no wall is between them.</summary>
    public float distance { get; private set; }

    static AccountConfigData.Client? Options => GameConfig.IsInstall ? GameConfig.Account?.clientSave : null;
    bool IsBlending => timeElapsedBlend <= BlendSeconds;

    public static CameraControllerFollowTarget Create(SceneObject go, float mindist, float maxDist, Camera cam)
    {
        var controller = go.GetOrAddComponent<CameraControllerFollowTarget>();
        controller.mainCamera = cam;
        controller.nearPlane = cam.Near;
        controller.distanceMin = mindist;
        controller.distanceMax = maxDist;
        controller.SetDistance(Options?.cameraDistance ?? maxDist);
        return controller;
    }

    public void SetFollowTarget(Transform t)
    {
        followTarget = t;
        SetDefaultView(true);
    }

    public void SetDefaultView(bool v)
    {
        isDefaultView = v;
        prevFollowTargetPos = CalcFollowTargetPos();
    }

    /// <summary>Turns the camera towards an object, unless the object is in view.</summary>
    /// <param name="time">maximum seconds for the turn; 0 only stops the current turn</param>
    /// <param name="checkViewPort">true to stop as soon as the object counts as in view, false to complete the turn</param>
    public void SetLookTarget(Transform? t, float time, bool checkViewPort)
    {
        if (t == null || IsInViewPost(t.Position))
            return;
        StopFocus();
        if (time > 0)
            _focus = StartCoroutine(Focus(t.Position, time, checkViewPort));
    }

    public void SetCameraHeightOffset(float h)
    {
        offsetHeight = h;
        _isDistanceStale = true;
    }

    public void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov)
    {
        SetCameraHeightOffset(pos.Y + defaultOffsetHeight);
        fovBlend = fov;
        mainCamera.FieldOfView = fov;
    }

    public void AddRotation(float yawDelta, float pitchDelta)
    {
        var device = GameManager.Instance.deviceResolution;
        dtYaw += 1920f / device.width * yawDelta;
        dtPitch += 1080f / device.height * pitchDelta;
        StopFocus();
    }

    public void AddDistance(float delta) => dtDist += delta;

    public void SetDistance(float d)
    {
        // CalcDistance also stores the distance.
        CalcDistance(d);
        _isDistanceStale = true;
    }

    /// <summary>Moves the camera much farther back for fights with giants. False restores the saved distance.</summary>
    public void SetWideCamera(bool set)
    {
        optionalMax = set ? MathF.Max(0, WideDistance - distanceMax) : 0;
        var savedDistance = Options?.cameraDistance ?? distanceMax;
        SetDistance(set ? WideDistance : savedDistance);
    }

    public int ToggleMode()
    {
        if (IsBlending)
            return viewMode;
        viewModeCount++;
        viewMode = viewModeCount % 2;
        if (viewMode == QuarterView)
        {
            rotBackup = Transform.Rotation;
            rotBlend = Angles.ToRotation(angleQuaterview, Transform.EulerAngles.Y, 0);
            fovBlend = QuarterFov;
        }
        else
        {
            dtYaw = 0;
            dtPitch = 0;
            dtDist = 0;
            _isDistanceStale = true;
            var hasSavedRotation = !rotBackup.IsIdentity;
            if (hasSavedRotation)
                rotBlend = rotBackup;
            fovBlend = FreeFov;
        }
        timeElapsedBlend = 0;
        return viewMode;
    }

    public void SetPerformanceMode(bool v)
    {
        rotBlend = Angles.ToRotation(Transform.EulerAngles with { X = angleQuaterview });
        timeElapsedBlend = 0;
    }

    /// <summary>Whether a position counts as in view, so that the camera need not turn towards it.</summary>
    public bool IsInViewPost(Vector3 pos)
    {
        var isInMiddle = mainCamera.WorldToViewport(pos) is { X: > 0.2f and < 0.8f, Y: > 0.1f and < 0.9f };
        if (isInMiddle)
            return true;
        var from = followTarget != null ? followTarget : Transform;
        var cosine = Vector3.Dot((pos - from.Position).Normalized(), Transform.Forward);
        // Positions that are 45 to 90 degrees to the side also count as in view.
        var isToTheSide = cosine is > 0 and < 0.7f;
        return isToTheSide;
    }

    /// <summary>Sets the camera's distance within the allowed range. Also saves it in the options, except in giant fights.</summary>
    public float CalcDistance(float value)
    {
        distance = Math.Clamp(value, distanceMin, distanceMax + optionalMax);
        var isGiantFight = optionalMax != 0;
        if (!isGiantFight)
            Options?.cameraDistance = distance;
        GetComponent<ZoneCameraMain>()!.CalcPreset(distance, fov: out _, out var heightFraction, out offsetXpos);
        offsetHeightAjusted = offsetHeight * heightFraction;
        // Uses the view mode's or flight's field of view, not the preset's.
        mainCamera.FieldOfView = fovBlend;
        mainCamera.Transform.LocalPosition = new Vector3(offsetXpos, 0, 0);
        return distance;
    }
}
