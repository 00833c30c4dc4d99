using System.Numerics;

namespace VYRDataLib;

/// <summary>The position of a camera and the point that it looks at.</summary>
public struct SyncCameraPoint
{
    const float MinLengthSquared = 1e-12f; // shorter vectors have no direction

    public Vector3 point;
    public Vector3 target;
    public float fov;
    public float speed;
    public float accTime;

    /// <summary>Returns the rotation that turns the z axis to the target and keeps the y axis up. No rotation if point and target are the same.</summary>
    public readonly Quaternion GetRotation()
    {
        var forward = target - point;
        if (forward.LengthSquared() < MinLengthSquared)
            return Quaternion.Identity;
        forward = Vector3.Normalize(forward);
        var right = Vector3.Cross(Vector3.UnitY, forward);
        // A view straight up or down has no horizontal part, so the world's x axis serves as its right.
        right = right.LengthSquared() < MinLengthSquared ? Vector3.UnitX : Vector3.Normalize(right);
        var up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }
}
