using System.Numerics;
using Engine;

namespace VYRClient;

public interface CameraController
{
    void SetFollowTarget(Transform t);

    /// <summary>Turns the camera to an object outside the view, within <paramref name="time"/> seconds.</summary>
    /// <param name="checkViewPort">true to stop as soon as the object counts as in view, false to complete the turn</param>
    void SetLookTarget(Transform? t, float time, bool checkViewPort);

    /// <summary>Requests the view from behind the followed character. False cancels the request.</summary>
    void SetDefaultView(bool v);

    void SetCameraHeightOffset(float h);

    /// <summary>Sets the camera's height and field of view. Runs during a flight, and at its end.</summary>
    /// <param name="pos">only Y is used: metres to add to the normal height of the view</param>
    /// <param name="rot">is not used</param>
    void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov);

    void AddRotation(float yawDelta, float pitchDelta);

    /// <param name="delta">zoom input; above 0 moves the camera nearer</param>
    void AddDistance(float delta);

    void SetDistance(float d);

    /// <summary>Switches between free view and quarter view, unless the camera is still switching.</summary>
    /// <returns>the view after the call: 0 for the free view, 1 for the quarter view</returns>
    int ToggleMode();

    /// <summary>Despite its name, only tilts the camera to the angle of the quarter view.</summary>
    /// <param name="v">is not used</param>
    void SetPerformanceMode(bool v);
}
