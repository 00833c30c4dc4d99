using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Lets the player rotate a model, and zoom if <see cref="targetCamera"/> is set.</summary>
public class UISpinWithMouse : Component, ITouchable, IEachFrame
{
    const float SlowestSpin = 0.1f;

    /// <summary>Number of mouse wheel notches that cover the whole zoom range.</summary>
    const float ZoomNotches = 8;

    public bool zoom;
    public float lastPinchDist = 1, pinchDist = 1, height = 1;

    /// <summary>Whether two fingers are zooming.</summary>
    public bool pinch;

    /// <summary>Change in the distance between two fingers that covers the whole zoom range, in pixels.</summary>
    public float zoomSpeed = 1000;
    public Transform? targetCamera;
    /// <summary>Positions of the camera. Despite its name, <c>nearPos</c> is the farthest from the model.</summary>
    public Vector3 defaultPos, nearPos, headPos, footPos;
    public Quaternion defaultRot = Quaternion.Identity, minRot = Quaternion.Identity, maxRot = Quaternion.Identity;
    public Transform? target;
    public float speed = 1, dampingStrength = 5;

    /// <summary>Limits of the rotation to either side, in degrees. Both 0 for no limit.</summary>
    public float minAngle, maxAngle;
    public bool dragEnabled = true;

    /// <summary><c>destPos.X</c>: speed in degrees per 1/60 second. <c>currentPos.X</c>: degrees by which the model turns in this frame.</summary>
    public Vector2 destPos, currentPos;

    bool ITouchable.KeepsDrags => dragEnabled;

    public bool IsSpining() => MathF.Abs(currentPos.X) >= SlowestSpin;

    public void ResetAngle()
    {
        if (target != null)
            target.LocalRotation = Quaternion.Identity;
        pinch = false;
        if (targetCamera == null)
            return;
        // Zooms out completely: zoomSpeed is the largest value of pinchDist.
        pinchDist = zoomSpeed;
        height = 0;
        // Moves the camera away. Despite its name, nearPos is the position farthest from the model.
        targetCamera.LocalPosition = nearPos;
    }

    public void OnDrag(Vector2 delta)
    {
        if (!dragEnabled)
            return;
        if (Input.Touches.Count == 2)
        {
            Pinch(Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position));
            return;
        }
        pinch = false;
        if (UIEvents.CurrentTouch is { } touch)
            touch.MayClick = false;
        // Starts a rotation that slows down. Despite its name, destPos is a speed.
        destPos = -delta * speed;
    }

    public void OnDragOut() => pinch = false;

    public void OnScroll(float notches)
    {
        if (dragEnabled && targetCamera != null)
            ZoomOut(-notches * zoomSpeed / ZoomNotches);
    }

    void IEachFrame.EachFrame()
    {
        // Despite its name, currentPos is the movement in this frame: X turns the model, Y raises or lowers the camera.
        currentPos = Spring.Dampen(ref destPos, dampingStrength, Clock.RealDelta);
        var zoomedOut = Math.Clamp(pinchDist / zoomSpeed, 0, 1);
        // Camera height: 0 at the model's feet, 1 at its head.
        height = Math.Clamp(currentPos.Y / 100 + height, zoomedOut, 1);
        if (IsSpining() && target != null)
            Turn(target);
        // Moves the camera. Despite its name, nearPos is the position farthest from the model.
        if (targetCamera != null)
            targetCamera.LocalPosition = Vector3.Lerp(Vector3.Lerp(footPos, headPos, height), nearPos, zoomedOut);
    }

    protected override void OnEnabled() => zoomSpeed = Screen.Height;

    void Turn(Transform model)
    {
        // Converts this frame's rotation to radians. Despite its name, currentPos.X is an angle in degrees.
        var radians = currentPos.X * MathF.PI / 180;
        model.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, radians) * model.LocalRotation;
        if (minAngle == 0 && maxAngle == 0)
            return;
        var angles = model.LocalAngles;
        // Converts the angle to 0 to 360 degrees. Below 180, minAngle limits it; above, maxAngle does.
        var y = (angles.Y % 360 + 360) % 360;
        if (y > 180 && y < 360 - maxAngle)
            y = 360 - maxAngle;
        else if (y < 180 && y > MathF.Abs(minAngle))
            y = MathF.Abs(minAngle);
        model.LocalAngles = angles with { Y = y };
    }

    void Pinch(float distance)
    {
        if (pinch)
            ZoomOut(lastPinchDist - distance);
        pinch = true;
        lastPinchDist = distance;
    }

    /// <summary>Moves the camera away from the model, or closer if <paramref name="pixels"/> is negative.</summary>
    void ZoomOut(float pixels) => pinchDist = Math.Clamp(pinchDist + pixels, 0, zoomSpeed);
}
