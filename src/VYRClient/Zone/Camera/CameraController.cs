using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves the zone's camera.</summary>
public interface CameraController
{
    void SetFollowTarget(Transform t);

    /// <summary>Turns towards something that is out of view.</summary>
    /// <param name="checkViewPort">Stops as soon as it is in view.</param>
    void SetLookTarget(Transform? t, float time, bool checkViewPort);

    /// <summary>Asks for the view from behind the target, or takes that back.</summary>
    void SetDefaultView(bool v);

    void SetCameraHeightOffset(float h);

    /// <summary>The view during a flight.</summary>
    void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov);

    void AddRotation(float yawDelta, float pitchDelta);

    /// <param name="delta">Above 0 for nearer.</param>
    void AddDistance(float delta);

    void SetDistance(float d);

    /// <returns>0 for the free view, 1 for the quarter view.</returns>
    int ToggleMode();

    void SetPerformanceMode(bool v);
}
