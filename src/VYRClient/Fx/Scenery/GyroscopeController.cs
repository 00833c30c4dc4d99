using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Tilts its object slightly when the gyroscope detects a rotation of the device.</summary>
public class GyroscopeController : Component, IEachFrame
{
    /// <summary>Maximum rotation around the x and the y axis, in degrees in either direction.</summary>
    public float xRotAngleRange = 1, yRotAngleRange = 5;
    public float xRotPerGyroRate = 2, yRotPerGyroRate = 4;

    /// <summary>Fraction of the remaining angle by which the object turns in each frame.</summary>
    public float xRotSpeed = 0.1f, yRotSpeed = 0.05f;

    Vector2 rotDest;

    public void EachFrame()
    {
        var range = new Vector2(xRotAngleRange, yRotAngleRange);
        // Adds the device's rotation to the target angles, without scaling it by the frame's duration.
        rotDest = Vector2.Clamp(rotDest + Gyroscope.RotationRate * new Vector2(-xRotPerGyroRate, yRotPerGyroRate), -range, range);
        var angles = Transform.EulerAngles;
        Transform.EulerAngles = new Vector3(Toward(angles.X, rotDest.X, xRotSpeed), Toward(angles.Y, rotDest.Y, yRotSpeed), 0);
    }

    protected override void OnEnabled() => Gyroscope.IsOn = true;
    protected override void OnDestroyed() => Gyroscope.IsOn = false;

    static float Toward(float from, float to, float share) => from + MathF.IEEERemainder(to - from, 360) * share;
}
