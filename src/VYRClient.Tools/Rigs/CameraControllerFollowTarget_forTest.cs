/*
 * Keeps an orbiting camera on a target. SetRotationDelta and SetDistanceDelta store angles and
 * distance, and LateFrame places the camera from them. A ray from the target then moves the camera
 * in front of an obstacle without changing the stored distance, so the camera returns once the
 * view is free. OnStart adds a trigger box for picking on a layer of its own, which that ray
 * leaves out so that the box does not count as an obstacle.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A camera that orbits its target, and moves in front of obstacles.</summary>
public class CameraControllerFollowTarget_forTest : Component, ILateFrame
{
    const float UsualDistance = 7, UsualPitch = 20, Clearance = 1;

    BoxCollider? TouchCollider;
    float fieldOfView;
    Quaternion rotation = Quaternion.Identity;

    public Transform? target;
    public float targetHeight = 2, targetY = 1, distance = UsualDistance, distanceMin = 2.5f, distanceMax = 25;
    public float xSpeed = 12, ySpeed = 12, yMinLimit = -20, yMaxLimit = 80, angleX, angleY = UsualPitch;

    public Vector3 TargetPos => target!.Position + Vector3.UnitY * targetY;

    protected Camera mainCamera => Object.GetOrAdd<Camera>();
    protected virtual float TouchDepth => mainCamera.Far;

    public static float ClampAngle(float angle, float min, float max)
    {
        // Takes off one turn at most before clamping. With limits of -20 and 80, 370 becomes 10,
        // but 800 becomes 440 and then 80.
        if (angle < -360)
            angle += 360;
        else if (angle > 360)
            angle -= 360;
        return Math.Clamp(angle, min, max);
    }

    public void SetTarget(Transform t, float h)
    {
        target = t;
        targetHeight = h;
        angleX = t.EulerAngles.Y;
        angleY = UsualPitch;
        // A change of 0 applies the new height and angles.
        SetDistanceDelta(0);
        SetRotationDelta(0, 0);
        // Puts the camera behind the target right away; LateFrame later replaces this position
        // with one that includes the pitch and targetY.
        Transform.Position = t.TransformPoint(new Vector3(0, 0, -distance));
    }

    public void SetRotationDelta(float deltaX, float deltaY)
    {
        angleX += xSpeed * deltaX;
        angleY = ClampAngle(angleY - ySpeed * deltaY, yMinLimit, yMaxLimit);
        rotation = Angles.ToRotation(angleY, angleX, 0);
    }

    /// <summary>Moves the camera closer if <paramref name="delta"/> is positive.</summary>
    public void SetDistanceDelta(float delta)
    {
        // With the defaults, distance 7 gives 4.5 / 9 + 0.6 = 1.1, so targetY is 2.2 for a height
        // of 2. The factor is 0.6 at the minimum distance and stays at 1.2 from 7.9 on.
        // distanceMin must be below 7, or the divisor is not positive.
        distance = Math.Clamp(distance - delta, distanceMin, distanceMax);
        // A closer camera aims at a lower point of the target.
        targetY = targetHeight * Math.Clamp((distance - distanceMin) / ((UsualDistance - distanceMin) * 2) + 0.6f, 0.6f, 1.2f);
    }

    public void LateFrame()
    {
        if (target == null)
            return;
        UpdateCamera();
        UpdateTouchCollider();
        var back = -Transform.Forward;
        // Looks one Clearance beyond the camera, so that a wall just behind it counts too, and
        // then stops the same length short of the hit.
        if (PhysicsQueries.Ray(TargetPos, back, distance + Clearance, ~Layers.Mask(Layers.PickingObject), out var hit))
            Transform.Position = hit.Point - back * Clearance;
    }

    protected override void OnStart()
    {
        TouchCollider = new SceneObject(nameof(TouchCollider), Object) { Layer = Layers.PickingObject }.AddComponent<BoxCollider>();
        TouchCollider.IsTrigger = true;
        TouchCollider.Transform.LocalPosition = new Vector3(0, 0, TouchDepth);
        UpdateTouchCollider();
    }

    void UpdateCamera()
    {
        Transform.Rotation = rotation;
        Transform.Position = TargetPos + Vector3.Transform(new Vector3(0, 0, -distance), rotation);
    }

    void UpdateTouchCollider()
    {
        // The stored value starts at 0, so the first call sizes the box. After that only a changed
        // field of view does. The height is that of the view at the far plane.
        if (mainCamera.FieldOfView == fieldOfView)
            return;
        fieldOfView = mainCamera.FieldOfView;
        var height = 2 * mainCamera.Far * MathF.Tan(float.DegreesToRadians(fieldOfView / 2));
        TouchCollider!.size = new Vector3(height * Screen.Aspect, height, 1);
    }
}
