/*
 * Turns the camera by dragging and places it behind its target, along its own forward direction.
 * LateFrame updates the angles and the distance before the position, because the position is
 * computed from both.
 */
using System.Numerics;
using Engine;

namespace VYRClient.TestCode;

/// <summary>Orbits its target while the right mouse button is held; the wheel zooms.</summary>
public class TestCameraFollowTarget : Component, ILateFrame
{
    const float RotationScale = 0.02f, ZoomSpeed = 5;

    /// <summary>
    /// x is the yaw, about the Y axis, and y the pitch; OnStart reads them from the transform, so
    /// the first drag continues from the present view.
    /// </summary>
    float x, y;

    public Transform? target;
    public float distance = 10, distanceMin = 0.5f, distanceMax = 15, xSpeed = 12, ySpeed = 12, yMinLimit = -20, yMaxLimit = 80;

    public void LateFrame()
    {
        if (target == null)
            return;
        if (InputAxes.IsHeld(Touch.RightButton))
        {
            // A drag of 100 pixels turns the camera by 100 * 12 * 0.02 = 24 degrees.
            x += InputAxes.Get("HorizontalCamera") * xSpeed * RotationScale;
            y = CameraControllerFollowTarget_forTest.ClampAngle(y - InputAxes.Get("VerticalCamera") * ySpeed * RotationScale, yMinLimit, yMaxLimit);
            Transform.EulerAngles = new Vector3(y, x, 0);
        }
        // One wheel notch is 0.1 on the axis, so it moves the camera by 0.5.
        distance = Math.Clamp(distance - InputAxes.Get("Mouse ScrollWheel") * ZoomSpeed, distanceMin, distanceMax);
        Transform.Position = target.Position - Transform.Forward * distance;
    }

    protected override void OnStart()
    {
        x = Transform.EulerAngles.Y;
        y = Transform.EulerAngles.X;
        Object.GetOrAdd<Camera>().SetLayerDistances(new TerrainOptionSettings().LayerDistances());
    }
}
