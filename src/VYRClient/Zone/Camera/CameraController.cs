using System.Numerics;
using Engine;

namespace VYRClient;

public interface CameraController
{
    void SetFollowTarget(Transform t);

    /// <summary>Turns the camera towards an object within <paramref name="time"/> seconds. Does nothing if the object is in view already.</summary>
    /// <param name="checkViewPort">whether to stop as soon as the object is in view; false to complete the turn</param>
    void SetLookTarget(Transform? t, float time, bool checkViewPort);

    /// <summary>Requests the view from behind the target, or cancels the request.</summary>
    void SetDefaultView(bool v);

    void SetCameraHeightOffset(float h);

    /// <summary>Sets the view during a flight.</summary>
    /// <param name="pos">only the height is used: metres above the normal view</param>
    /// <param name="rot">is not used</param>
    void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov);

    void AddRotation(float yawDelta, float pitchDelta);

    /// <param name="delta">above 0 to move nearer</param>
    void AddDistance(float delta);

    void SetDistance(float d);

    /// <returns>0 for the free view, 1 for the quarter view</returns>
    int ToggleMode();

    /// <summary>Despite its name, only tilts the camera to the angle of the quarter view.</summary>
    /// <param name="v">is not used</param>
    void SetPerformanceMode(bool v);
}
